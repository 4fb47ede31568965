/*
 * Reads the props of a search header and fills each gap with a default, so the result is complete
 * even for an empty entry.
 */
import { flag, number, text, type JsonRecord } from '@/common/tools/read'
import { readSearchBox, type SearchBoxLook } from './readSearchBox'

export interface HeaderSearchProps {
  /**
   * Empty when the entry has none; `SearchBox` then labels itself.
   */
  readonly text: string
  /** In pixels, like `padding`. */
  readonly height: number
  readonly padding: number
  /** Stays below the phone's status bar. */
  readonly isSafeArea: boolean
  readonly box: SearchBoxLook
}

export function readHeaderSearch(entry: JsonRecord): HeaderSearchProps {
  return {
    text: text(entry.text) ?? '',
    height: number(entry.height) ?? 85,
    padding: number(entry.padding) ?? 20,
    isSafeArea: flag(entry.isSafeArea) ?? false,
    box: readSearchBox(entry),
  }
}
