/** A card being typed in. It lives in memory only: never store or log it. */
export interface CreditCard {
  readonly cardNumber: string
  readonly cardHolderName: string
  readonly expiryDate: string
  readonly cvv: string
}
