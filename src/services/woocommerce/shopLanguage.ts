import { advancedSettings } from '@/common/config'

/** The language to ask the shop for; none when it speaks only one. */
export function shopLanguage(lang: string | undefined): string | undefined {
  return advancedSettings.isMultiLanguages ? lang : undefined
}
