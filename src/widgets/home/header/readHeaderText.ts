import { flag, number, oneOf, text, texts, type JsonRecord } from '@/common/tools/read'
import { readScreenPart } from '../readScreenPart'
import { readSearchBox, type SearchBoxLook } from './readSearchBox'

const animations = ['rotate', 'fade', 'scale', 'color', 'typer', 'typewriter', 'animatedSearch'] as const

export interface HeaderTextProps {
  readonly title: string
  /** Texts that take turns, in the way that `animation` names. */
  readonly texts: readonly string[]
  /** Without it the title stands still. */
  readonly animation?: (typeof animations)[number]
  readonly fontSize: number
  /** A part of the screen's height, 1 for the whole; 100 pixels by default. */
  readonly height?: number
  /** In pixels; each side has a default of its own. */
  readonly padding?: number
  /** Stays below the phone's status bar. */
  readonly isSafeArea: boolean
  /** Shows the button that opens the search page. */
  readonly showSearch: boolean
  /** Of the search box around the texts of `animatedSearch`. */
  readonly box: SearchBoxLook
}

/** A header without any text or button isn't shown. */
export function readHeaderText(entry: JsonRecord): HeaderTextProps | undefined {
  const title = text(entry.title) ?? ''
  const rotated = texts(entry.rotate)
  const showSearch = flag(entry.showSearch) ?? false
  if (!title && rotated.length === 0 && !showSearch) return undefined
  return {
    title,
    texts: rotated,
    animation: rotated.length > 0 ? oneOf(entry.type, animations) : undefined,
    fontSize: number(entry.fontSize) ?? 20,
    height: readScreenPart(entry.height),
    padding: number(entry.padding),
    isSafeArea: flag(entry.isSafeArea) ?? false,
    showSearch,
    box: readSearchBox(entry),
  }
}
