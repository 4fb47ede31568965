import { filledText, number, type JsonRecord } from '@/common/tools/read'
import { readTarget, type Target } from '../readTarget'

export interface BannerAnimatedProps {
  readonly image: string
  readonly text?: string
  /** In pixels; by default the picture's own. */
  readonly height?: number
  /** Around the picture, in pixels. */
  readonly padding: number
  readonly radius: number
  readonly target?: Target
}

export function readBannerAnimated(entry: JsonRecord): BannerAnimatedProps | undefined {
  const image = filledText(entry.imageBanner)
  if (!image) return undefined
  return {
    image,
    text: filledText(entry.text),
    height: number(entry.height),
    padding: number(entry.padding) ?? 10,
    radius: number(entry.radius) ?? 3,
    target: readTarget(entry),
  }
}
