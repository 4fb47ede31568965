import type { CSSProperties } from 'react'

/** Keeps a header below the phone's status bar when its entry asks for that. */
export function safeAreaMargin(isSafeArea: boolean): CSSProperties {
  return isSafeArea ? { marginBlockStart: 'var(--safe-top)' } : {}
}
