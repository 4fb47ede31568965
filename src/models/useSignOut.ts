import { reaction } from 'mobx'
import { useEffect, useEffectEvent } from 'react'
import { useModels } from './useModels'

/**
 * Runs `forget` when a shopper leaves the device to the next one, perhaps in another window. Whoever the shop has signed out
 * can come back.
 */
export function useSignOut(forget: () => void): void {
  const { user } = useModels()
  const run = useEffectEvent(forget)
  useEffect(
    () =>
      reaction(
        () => user.owner?.id,
        (_, last) => last !== undefined && run(),
      ),
    [user],
  )
}
