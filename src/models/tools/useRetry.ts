import { useEffect } from 'react'
import { useOnline } from '@/kit/useOnline'
import type { Loaded } from './Loaded'

/** Asks the shop again for what it has failed to send: when the view appears, and when the device is online again. */
export function useRetry(loaded: Loaded<unknown>): void {
  useEffect(() => retry(loaded), [loaded])
  useOnline(() => retry(loaded))
}

function retry(loaded: Loaded<unknown>) {
  if (loaded.error !== undefined) void loaded.reload()
}
