/*
 * Holds the chosen day and duration for one product and asks for their cost after each change. The
 * rules have to load first, since `booking` takes its defaults from them and no cost is asked
 * without it. A choice made before that is kept and priced at the end of `load`.
 */
import { makeAutoObservable, observableRef } from 'mobx'
import type { Booking, BookingRules } from '@/entities/BookingRules'
import { Services } from '@/services/Services'
import { Loaded } from '@/models/tools/Loaded'

/** A date and a duration, and what the shop wants for them. */
export class BookingModel {
  readonly rules = new Loaded<BookingRules>()
  /** The shop's answer to the latest choice, in its words. */
  readonly cost = new Loaded<string>()
  private chosen: Partial<Booking> = {}

  #product: { id: string }

  constructor(product: { id: string }) {
    this.#product = product
    makeAutoObservable<this, 'chosen'>(
      this,
      { rules: false, cost: false, chosen: observableRef },
      { autoBind: true },
    )
  }

  async load(): Promise<void> {
    await this.rules.load(() => Services.getBookingRules(this.#product))
    await this.#askCost()
  }

  get booking(): Booking | undefined {
    const rules = this.rules.value
    // With a first day of 2026-03-05 and a minimum of 2, choosing only a duration of 3 gives
    // 2026-03-05 and 3.
    return rules && { day: rules.firstDay, duration: rules.minDuration, ...this.chosen }
  }

  choose(change: Partial<Booking>): void {
    // Needs a new object: `chosen` is observed by reference, so a field changed in place would go
    // unnoticed.
    this.chosen = { ...this.chosen, ...change }
    void this.#askCost()
  }

  async #askCost(): Promise<void> {
    const { booking } = this
    if (booking) await this.cost.load(() => Services.getBookingCost(this.#product, booking))
  }
}
