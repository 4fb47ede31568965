/** The shop counts in hundredths, so that sums come out even. */
export type Cents = number

export function cents(amount: number): Cents {
  return Math.round(amount * 100)
}

export function sum(amounts: readonly number[]): number {
  return amounts.reduce((total, one) => total + one, 0)
}

/** "12.50", as orders and taxes write money. */
export function decimal(amount: Cents): string {
  return (amount / 100).toFixed(2)
}

const shown = new Intl.NumberFormat('en', { minimumFractionDigits: 2 })

/** "1,250.00 AED" in the markup that the shop puts around every price, messages included. */
export function priceHtml(amount: Cents, currency: string): string {
  const symbol = `<span class="woocommerce-Price-currencySymbol">${currency}</span>`
  return `<span class="woocommerce-Price-amount amount"><bdi>${shown.format(amount / 100)}&nbsp;${symbol}</bdi></span>`
}

export function moneyText(amount: Cents, currency: string): string {
  return `${shown.format(amount / 100).replace('-', '−')} ${currency}`
}
