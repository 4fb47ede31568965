import { accessors } from './accessors'
import { currentLocale, languageOf } from './locale'

const english = {
  drawerLabel: 'Navigation menu',
  openAppDrawerTooltip: 'Open navigation menu',
  showMenuTooltip: 'Show menu',
} as const

const translations: Readonly<Record<string, Partial<Record<keyof typeof english, string>>>> = {
  de: {
    drawerLabel: 'Navigationsmenü',
    openAppDrawerTooltip: 'Navigationsmenü öffnen',
    showMenuTooltip: 'Menü anzeigen',
  },
  hu: {
    drawerLabel: 'Navigációs menü',
    openAppDrawerTooltip: 'Navigációs menü megnyitása',
    showMenuTooltip: 'Menü megjelenítése',
  },
  ku: {
    drawerLabel: 'لیستی ڕێنیشاندەر',
    openAppDrawerTooltip: 'کردنەوەی لیستی ڕێنیشاندەر',
    showMenuTooltip: 'پیشاندانی پێڕست',
  },
  nl: {
    drawerLabel: 'Navigatiemenu',
    openAppDrawerTooltip: 'Navigatiemenu openen',
    showMenuTooltip: 'Menu tonen',
  },
  ro: {
    drawerLabel: 'Meniu de navigare',
    openAppDrawerTooltip: 'Deschide meniul de navigare',
    showMenuTooltip: 'Afișează meniul',
  },
  tr: {
    drawerLabel: 'Gezinme menüsü',
    openAppDrawerTooltip: 'Gezinme menüsünü aç',
    showMenuTooltip: 'Menüyü göster',
  },
}

/** Names of controls that show no text and that no message names, for those who listen instead of look. */
export const controls = accessors(
  english,
  (key) => translations[languageOf(currentLocale())]?.[key as keyof typeof english],
)
