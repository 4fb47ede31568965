import { useSyncExternalStore } from 'react'

let isTabbing = false

function follow(tell: () => void): () => void {
  const press = ({ key }: KeyboardEvent) => {
    isTabbing ||= key === 'Tab'
    tell()
  }
  addEventListener('keydown', press, { capture: true })
  return () => removeEventListener('keydown', press, { capture: true })
}

/** Whether the shopper moves through the app by keyboard. */
export function useTabbing(): boolean {
  return useSyncExternalStore(follow, () => isTabbing)
}
