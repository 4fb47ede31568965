import { useEffect, useEffectEvent } from 'react'
import { useOnline } from './useOnline'

interface Question {
  readonly error: unknown
  reload(): Promise<unknown>
}

/**
 * Asks the shop again for what it has failed to send: when the view appears, and when the device is online again.
 * `retry` is for questions that hang together; left out, only this one is asked again.
 */
export function useRetry(loaded: Question, retry: () => unknown = loaded.reload): void {
  const retryFailed = () => void (loaded.error !== undefined && retry())
  const retryFirst = useEffectEvent(retryFailed)
  useEffect(() => retryFirst(), [loaded])
  useOnline(retryFailed)
}
