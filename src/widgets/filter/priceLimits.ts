/** These times 1, 10, 100 … */
const roundNumbers = [1, 1.5, 2, 3, 5]
/** How many times the lowest limit goes into the highest price. */
const SPAN = 1000

/** Amounts that a shopper may want to spend, from 0 on: round in the currency that they read, and told in the shop's. */
export function priceLimits(highestPrice: number, rate: number): readonly number[] {
  const highest = highestPrice * rate
  const limits: number[] = []
  for (let unit = 1; unit < highest; unit *= 10) limits.push(...roundNumbers.map((number) => number * unit))
  const isFit = (limit: number) => limit > highest / SPAN && limit < highest && Number.isInteger(limit)
  return [0, ...limits.filter(isFit).map((limit) => limit / rate)]
}
