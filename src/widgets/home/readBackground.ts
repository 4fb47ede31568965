import { HexColor } from '@/common/tools/HexColor'
import { filledText, type JsonRecord } from '@/common/tools/read'
import { readScreenPart } from './readScreenPart'

export interface BackgroundProps {
  readonly isWave: boolean
  /** A part of the screen's height, 1 for the whole. */
  readonly height: number
  /** The shop's main colour by default. */
  readonly color?: string
  /** The address of a picture. */
  readonly image?: string
}

export function readBackground(entry: JsonRecord): BackgroundProps {
  return {
    isWave: entry.type === 'wave',
    height: readScreenPart(entry.height) ?? 1,
    color: HexColor(entry.color),
    image: filledText(entry.image),
  }
}
