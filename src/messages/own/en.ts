/**
 * The app's own texts, and better words for given ones, which they replace. `{value}` is the place of the
 * argument. The files beside this one hold the same for the other languages; what they lack shows in English.
 */
export const en = {
  anyPrice: 'Any price',
  clearFilters: 'Clear all filters',
  drawerLabel: 'Navigation menu',
  haveWrittenToShop: 'I have written to the shop',
  highestPrice: 'Highest price',
  invalidEmail: 'The E-mail Address must be a valid email address.',
  keepPaymentReference: 'Please keep the number of your payment, {value}. You can then order something else.',
  layoutBand: 'Band',
  layoutCards: 'Cards',
  layoutColumns: 'Columns',
  layoutGrid: 'Grid',
  layoutList: 'List',
  lowestPrice: 'Lowest price',
  mostPopular: 'Most popular',
  notInApp: 'Not available in the app yet',
  openAppDrawerTooltip: 'Open navigation menu',
  orderUncertain:
    'We don’t know yet whether your order has arrived. Please try again: nothing will be ordered twice.',
  paidNotOrdered: 'Paid, but not ordered yet',
  paidOrderRefused:
    'The shop can’t take your order. Please write to it: it will send the goods or your money back.',
  paidWithoutOrder: 'Your payment has arrived, your order hasn’t. Please try again: you won’t pay twice.',
  paymentReference: 'Payment {value}',
  priceFalling: 'Price: high to low',
  priceRising: 'Price: low to high',
  showMenuTooltip: 'Show menu',
  signedOutByShop: 'The shop has signed you out. Please sign in again: everything is as you left it.',
  sortBy: 'Sort by',
  totalChanged: 'The total has changed. Please look at it again before you order.',
  upTo: 'Up to {value}',
  writeToShop: 'Write to the shop',
} as const
