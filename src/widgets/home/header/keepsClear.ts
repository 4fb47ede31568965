import type { CSSProperties } from 'react'
import { flag } from '@/common/tools/read'
import type { LayoutEntry } from '@/models/LayoutConfig'

/** Keeps a header below the phone's status bar when its entry asks for it. */
export function keepsClear({ isSafeArea }: LayoutEntry): CSSProperties {
  return flag(isSafeArea) ? { marginBlockStart: 'var(--safe-top)' } : {}
}
