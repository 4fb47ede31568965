import { currentLocale, languageOf } from '@/messages/locale'

/** "5 Mar, 14:03", in the current language. */
export function dayAndTime(date: Date): string {
  const language = languageOf(currentLocale())
  // In American English the month would come first. Digits are those of the prices beside them.
  const locale = language === 'en' ? 'en-GB' : `${language}-u-nu-latn`
  return new Intl.DateTimeFormat([locale, 'en-GB'], {
    day: 'numeric',
    month: 'short',
    hour: '2-digit',
    minute: '2-digit',
    hourCycle: 'h23',
  }).format(date)
}

/** "5/3/2021" */
export function shortDay(date: Date): string {
  return [date.getDate(), date.getMonth() + 1, date.getFullYear()].join('/')
}

/** "5.03.2021" */
export function dottedDay(date: Date): string {
  const month = String(date.getMonth() + 1).padStart(2, '0')
  return [date.getDate(), month, date.getFullYear()].join('.')
}
