import { reaction } from 'mobx'
import { useEffect, useEffectEvent } from 'react'
import type { User } from '@/entities/User'
import { useModels } from '@/models/useModels'

/** Goes on when the shopper has signed in from another window. The form of this one does so by itself. */
export function useArrival(goOn: (signedIn: User) => void): void {
  const { user } = useModels()
  const follow = useEffectEvent(goOn)
  useEffect(
    () =>
      reaction(
        () => user.user,
        (signedIn) => signedIn && !user.loading && follow(signedIn),
      ),
    [user],
  )
}
