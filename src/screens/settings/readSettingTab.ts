import { filledText, type JsonRecord, texts } from '@/common/tools/read'

export interface SettingScreenProps {
  /** The kinds of the entries, in their order; those of `settingsItems` by default. */
  readonly settings?: readonly string[]
  /** The address of the picture behind the account. */
  readonly background?: string
}

/** Reads the entry of the tab that shows the settings. */
export function readSettingTab(entry: JsonRecord): SettingScreenProps {
  return {
    settings: entry.settings ? texts(entry.settings) : undefined,
    background: filledText(entry.background),
  }
}
