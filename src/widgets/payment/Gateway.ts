import type { Bill } from './bill'

/** Takes the shopper's money inside the app. The order is not its business. */
export interface Gateway {
  /**
   * Lets the shopper pay, and resolves when they are done with it, whether money has come or not. Rejects only when
   * nothing can have been charged.
   */
  pay(bill: Bill, id: string): Promise<void>
  /**
   * Ends the payment with this id, over which the app may have been closed. Answers its reference if the money has come;
   * if not, none will come any more. Rejects when nobody can tell yet.
   */
  close(id: string): Promise<string | undefined>
}
