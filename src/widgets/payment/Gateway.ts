import type { Bill } from './bill'

/** Takes the shopper's money inside the app. The order is not its business. */
export interface Gateway {
  /**
   * Lets the shopper pay, and resolves when they are done with it, whether money has come or not. Rejects only when
   * nothing can have been charged.
   *
   * `review` asks the shop once more, right before the money is taken: it answers what is to be paid by now, and rejects
   * when the order can't be made.
   */
  pay(bill: Bill, id: string, review: () => Promise<Bill>): Promise<void>
}
