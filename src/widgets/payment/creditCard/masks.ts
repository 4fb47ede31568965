import { detectCCType } from './cardType'

/** What a place of a mask takes. Any other sign of a mask is written by itself. */
const translator: Readonly<Record<string, RegExp>> = {
  A: /[A-Za-z]/,
  '0': /\d/,
  '@': /[A-Za-z\d]/,
  '*': /./,
}

/** Writes "1225" as "12/25" for the mask "00/00". What doesn't fit is left out. */
export function applyMask(mask: string, value: string): string {
  const left = [...value]
  let result = ''
  for (const place of mask) {
    const wanted = translator[place]
    while (wanted && left[0] !== undefined && !wanted.test(left[0])) left.shift()
    if (left.length === 0) break
    if (wanted || left[0] === place) result += left.shift()
    else result += place
  }
  return result
}

/** As on the card: most have four groups of four digits. */
export function maskCardNumber(value: string): string {
  const isAmex = detectCCType(value) === 'americanExpress'
  return applyMask(isAmex ? '0000 000000 00000' : '0000 0000 0000 0000', value)
}

/** Phones may fill in "5/2031", and some shoppers leave out the first zero. */
export function maskExpiryDate(value: string): string {
  const short = value.replace(/^(\d{1,2})\s*[/-]\s*20(\d\d)$/, '$1/$2')
  return applyMask('00/00', short.replace(/^([2-9]|1(?=\/))/, '0$1'))
}

export const maskCvv = (value: string) => applyMask('0000', value)
