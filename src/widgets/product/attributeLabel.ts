import { variantLabelSettings } from '@/common/config'
import { capitalize } from '@/common/tools/text'
import { inLanguage } from '@/messages/S'

/** What an attribute is called in a language: as `variantLabelSettings` says by its slug or its name, else as the shop does. */
export function attributeLabel(langCode: string, name: string, cleanSlug = name): string {
  const labels = variantLabelSettings[langCode]
  return capitalize(labels?.[cleanSlug] ?? labels?.[name.toLowerCase()] ?? inLanguage(name))
}
