export type CardType = 'otherBrand' | 'mastercard' | 'visa' | 'americanExpress' | 'discover'

/** With what the numbers of a brand begin; two numbers are a range. */
const prefixes: Readonly<Partial<Record<CardType, readonly (readonly [string, string?])[]>>> = {
  visa: [['4']],
  americanExpress: [['34'], ['37']],
  discover: [['6011'], ['622126', '622925'], ['644', '649'], ['65']],
  mastercard: [['51', '55'], ['2221', '2229'], ['223', '229'], ['23', '26'], ['270', '271'], ['2720']],
}

/** The brand of a card, as soon as its first digits say it. */
export function detectCCType(cardNumber: string): CardType {
  const digits = cardNumber.replace(/\s/g, '')
  const isOf = ([first, last = first]: readonly [string, string?]) => {
    const start = digits.slice(0, first.length)
    return start.length === first.length && start >= first && start <= last
  }
  const brands = Object.entries(prefixes) as [CardType, readonly [string, string?][]][]
  return brands.find(([, ranges]) => ranges.some(isOf))?.[0] ?? 'otherBrand'
}
