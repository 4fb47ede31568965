import { platform } from '../platform'
import { browserItems } from './browserItems'
import { deviceItems, protectedItems } from './deviceItems'

export type Change = (text: string | undefined) => string | undefined

/** Where texts are kept by name. */
export interface TextItems {
  read(name: string): Promise<string | undefined>
  /** Reads, changes and writes with no other write in between. What changes to `undefined` is removed. */
  update(name: string, change: Change): Promise<void>
  /** Calls whenever another window of the app has changed an item. Without a name, any of them may have changed. */
  watch(listener: (name?: string) => void): void
}

/** The place of an item. What is secret goes into the key chain where there is one. */
export function textItems(isSecret: boolean): TextItems {
  if (!platform.isDevice) return browserItems
  return isSecret ? protectedItems : deviceItems
}
