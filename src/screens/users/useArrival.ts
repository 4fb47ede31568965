import { reaction } from 'mobx'
import { useEffect, useEffectEvent } from 'react'
import type { User } from '@/entities/User'
import { useModels } from '@/models/useModels'

/**
 * Goes on when the shopper has signed in from elsewhere: in another window, or on a page that was left before the shop
 * had answered. The form of this page does so by itself.
 */
export function useArrival(goOn: (signedIn: User) => void): void {
  const { user } = useModels()
  const follow = useEffectEvent(goOn)
  useEffect(() => {
    user.openSignIn()
    return reaction(
      () => user.user,
      (signedIn) => signedIn && !user.loading && follow(signedIn),
    )
  }, [user])
}
