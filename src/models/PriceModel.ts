import { computed, makeObservable } from 'mobx'
import { rateOf } from '@/common/tools/money'
import { Services } from '@/services/Services'
import type { AppModel } from './AppModel'
import { Loaded } from './tools/Loaded'
import { loadWhenSeen } from './tools/loadWhenSeen'

/** These times 1, 10, 100 … */
const roundNumbers = [1, 1.5, 2, 3, 5]
/** How many times the lowest limit goes into the highest price. */
const SPAN = 1000
/** For as long as the shop hasn't told its own. */
const USUAL_PRICE = 1000

/** How dear the shop's goods are, for filters by price. */
export class PriceModel {
  readonly highest = new Loaded<number>()
  #app: Pick<AppModel, 'currencyCode' | 'currencyRate'>

  constructor(app: Pick<AppModel, 'currencyCode' | 'currencyRate'>) {
    this.#app = app
    makeObservable(this, { limits: computed })
    loadWhenSeen(this.highest, () => this.highest.load(() => Services.getHighestPrice()))
  }

  /** Amounts that a shopper may want to spend, from 0 on: round in the currency that they read, and in the shop's money. */
  get limits(): readonly number[] {
    const { currencyCode, currencyRate } = this.#app
    const rate = rateOf(currencyCode, currencyRate)
    const highest = (this.highest.value || USUAL_PRICE) * rate
    const limits = [0]
    for (let unit = 1; unit < highest; unit *= 10) limits.push(...roundNumbers.map((number) => number * unit))
    return limits
      .filter(
        (limit) => limit === 0 || (limit > highest / SPAN && limit < highest && Number.isInteger(limit)),
      )
      .map((limit) => limit / rate)
  }
}
