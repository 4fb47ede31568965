const item = 'interruptedCheckout'

/** A checkout that was open when the app had to reload. It opens again from the cart. */
export const interruptedCheckout = {
  keep: (): void => sessionStorage.setItem(item, 'true'),
  /** Answers true once. */
  take(): boolean {
    const isKept = sessionStorage.getItem(item) !== null
    sessionStorage.removeItem(item)
    return isKept
  },
}
