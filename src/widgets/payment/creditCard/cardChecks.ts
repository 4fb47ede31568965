import { S } from '@/messages/S'
import type { CreditCard } from '@/entities/CreditCard'
import { required } from '@/kit/form/checks'
import type { Checks } from '@/kit/form/FormModel'
import { detectCCType } from './cardType'

/** Checks that need no gateway. */
export function cardChecks(today = new Date()): Checks<CreditCard> {
  return {
    cardNumber: (number) => (isCardNumber(number.replace(/\s/g, '')) ? undefined : S.checkCardNumber),
    expiryDate: (date) => (isInFuture(date, today) ? undefined : S.checkExpiryDate),
    cvv: (cvv, { cardNumber }) => {
      const digits = detectCCType(cardNumber) === 'americanExpress' ? 4 : 3
      return cvv.length === digits ? undefined : S.checkCvv(digits)
    },
    cardHolderName: required(S.checkCardHolder),
  }
}

/** The Luhn check: the last digit is a checksum of the others. */
function isCardNumber(digits: string): boolean {
  const sum = [...digits].toReversed().reduce((total, digit, index) => {
    const value = Number(digit) * (1 + (index % 2))
    return total + (value > 9 ? value - 9 : value)
  }, 0)
  return digits.length >= 12 && sum % 10 === 0
}

/** A card is good until the end of its month. */
function isInFuture(expiryDate: string, today: Date): boolean {
  const [, month, year] = /^(0[1-9]|1[0-2])\/(\d\d)$/.exec(expiryDate) ?? []
  return new Date(2000 + Number(year), Number(month), 1) > today
}
