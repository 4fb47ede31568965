import { accessors } from './accessors'
import { currentLocale, languageOf } from './locale'

const english = {
  drawerLabel: 'Navigation menu',
  openAppDrawerTooltip: 'Open navigation menu',
  showMenuTooltip: 'Show menu',
} as const

const translations: Readonly<Record<string, Partial<Record<keyof typeof english, string>>>> = {
  ar: {
    drawerLabel: 'قائمة التنقل',
    openAppDrawerTooltip: 'فتح قائمة التنقل',
    showMenuTooltip: 'عرض القائمة',
  },
  de: {
    drawerLabel: 'Navigationsmenü',
    openAppDrawerTooltip: 'Navigationsmenü öffnen',
    showMenuTooltip: 'Menü anzeigen',
  },
  he: {
    drawerLabel: 'תפריט ניווט',
    openAppDrawerTooltip: 'פתח את תפריט הניווט',
    showMenuTooltip: 'הצג תפריט',
  },
  hi: {
    drawerLabel: 'नेविगेशन मेन्यू',
    openAppDrawerTooltip: 'नेविगेशन मेन्यू खोलें',
    showMenuTooltip: 'मेन्यू दिखाएँ',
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
  th: {
    drawerLabel: 'เมนูนำทาง',
    openAppDrawerTooltip: 'เปิดเมนูนำทาง',
    showMenuTooltip: 'แสดงเมนู',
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
