import { currentLocale, languageOf } from '@/messages/locale'

/**
 * What `Intl` writes times and countries in: the current language with the digits of the prices. Without English at
 * the end, a browser that lacks the language takes the device's own.
 */
export function timeLocales(): string[] {
  return [`${languageOf(currentLocale())}-u-nu-latn`, 'en']
}

/** Browsers lack Sorani Kurdish: they write English, or the Kurdish of Latin letters. */
export function kurdishTimes(): typeof kurdish | undefined {
  return languageOf(currentLocale()) === 'ku' ? kurdish : undefined
}

const kurdish = {
  now: 'ئێستا',
  ago: (time: string) => `${time} پێش ئێستا`,
  ahead: (time: string) => `دوای ${time}`,
  units: {
    year: 'ساڵ',
    month: 'مانگ',
    week: 'هەفتە',
    day: 'ڕۆژ',
    hour: 'کاتژمێر',
    minute: 'خولەک',
    second: 'چرکە',
  },
  months: [
    'کانوونی دووەم',
    'شوبات',
    'ئازار',
    'نیسان',
    'ئایار',
    'حوزەیران',
    'تەمموز',
    'ئاب',
    'ئەیلوول',
    'تشرینی یەکەم',
    'تشرینی دووەم',
    'کانوونی یەکەم',
  ],
  beforeNoon: 'پ.ن',
  afterNoon: 'د.ن',
}
