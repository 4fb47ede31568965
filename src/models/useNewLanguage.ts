import { reaction } from 'mobx'
import { useEffect, useEffectEvent } from 'react'
import { useModels } from './useModels'

/** Runs `renew` after a change of language, for what the shop has written in the old one. */
export function useNewLanguage(renew: () => void): void {
  const { app } = useModels()
  const run = useEffectEvent(renew)
  useEffect(
    () =>
      reaction(
        () => app.langCode,
        () => run(),
      ),
    [app],
  )
}
