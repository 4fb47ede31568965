import { filledText, record, text } from '@/common/tools/read'

export interface SplashProps {
  /** The kind of the splash. */
  readonly type: string
  /** The address of its picture or animation. */
  readonly data: string
}

/** Reads the "SplashScreen" of the layout document, as the app stored it at its last start. */
export function readSplash(stored: unknown): SplashProps | undefined {
  const { type, data } = record(stored)
  const kind = filledText(type)
  return kind === undefined ? undefined : { type: kind, data: text(data) ?? '' }
}
