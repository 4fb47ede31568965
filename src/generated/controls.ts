import { accessors } from './accessors'
import { currentLocale, languageOf } from './locale'

const english = {
  backButtonTooltip: 'Back',
  closeButtonTooltip: 'Close',
  collapsedIconTapHint: 'Expand',
  dialogLabel: 'Dialog',
  drawerLabel: 'Navigation menu',
  expandedIconTapHint: 'Collapse',
  modalBarrierDismissLabel: 'Dismiss',
  moreButtonTooltip: 'More',
  openAppDrawerTooltip: 'Open navigation menu',
  refreshIndicatorSemanticLabel: 'Refresh',
  searchFieldLabel: 'Search',
  showMenuTooltip: 'Show menu',
} as const

const translations: Readonly<Record<string, Partial<Record<keyof typeof english, string>>>> = {
  ku: {
    backButtonTooltip: 'دواوە',
    closeButtonTooltip: 'داخستن',
    collapsedIconTapHint: 'فراوانکردن',
    dialogLabel: 'دیالۆگ',
    drawerLabel: 'لیستی ڕێنیشاندەر',
    expandedIconTapHint: 'نوشتانەوە',
    modalBarrierDismissLabel: 'دەرکردن',
    moreButtonTooltip: 'زیاتر',
    openAppDrawerTooltip: 'کردنەوەی لیستی ڕێنیشاندەر',
    refreshIndicatorSemanticLabel: 'نوێکردنەوە',
    searchFieldLabel: 'گەڕان',
    showMenuTooltip: 'پیشاندانی پێڕست',
  },
}

/** What controls without a visible text are called, for those who listen instead of look. */
export const controls = accessors(
  english,
  (key) => translations[languageOf(currentLocale())]?.[key as keyof typeof english],
)
