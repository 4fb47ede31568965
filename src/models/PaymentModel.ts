import { makeAutoObservable, observableRef } from 'mobx'

/** Money that has come in without an order, which the shopper has to know of. */
interface LoosePayment {
  /** `paid`: the order is still to be made. `returning`: none will be, and the payment server is yet to say so. */
  readonly state: 'paid' | 'returning' | 'returned'
  /** The gateway's number of the payment. */
  readonly reference: string
  /** Why the shop hasn't taken the order, in its words. */
  readonly reason?: string | undefined
}

/** `unknown`: the payment server couldn't tell yet whether money has come. */
export type PaymentNews = LoosePayment | { readonly state: 'unknown' }

/** What every page can tell of the last payment in the app; nothing while all is well. */
export class PaymentModel {
  news: PaymentNews | undefined = undefined

  constructor() {
    makeAutoObservable(this, { news: observableRef }, { autoBind: true })
  }

  tell(news: PaymentNews | undefined): void {
    this.news = news
  }
}
