import { accessors } from './accessors'
import { currentLocale, languageOf } from './locale'

const english = {
  drawerLabel: 'Navigation menu',
  openAppDrawerTooltip: 'Open navigation menu',
  showMenuTooltip: 'Show menu',
} as const

const translations: Readonly<Record<string, Partial<Record<keyof typeof english, string>>>> = {
  ku: {
    drawerLabel: 'لیستی ڕێنیشاندەر',
    openAppDrawerTooltip: 'کردنەوەی لیستی ڕێنیشاندەر',
    showMenuTooltip: 'پیشاندانی پێڕست',
  },
}

/** Names of controls that show no text and that no message names, for those who listen instead of look. */
export const controls = accessors(
  english,
  (key) => translations[languageOf(currentLocale())]?.[key as keyof typeof english],
)
