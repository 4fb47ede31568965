/** Plays the script with which Razorpay opens its sheet over a page. */
window.Razorpay = class {
  #options
  #listeners = new Map()
  /**
   * Does nothing until open replaces it, so close may be called early.
   */
  #close = () => {}

  constructor(options) {
    if (!options.key) throw new Error('No key passed')
    if (!Number.isInteger(options.amount)) throw new Error('Invalid amount. It must be an integer')
    this.#options = options
  }

  on(event, listener) {
    // One listener per event: a later one replaces the earlier.
    this.#listeners.set(event, listener)
  }

  close() {
    this.#close()
  }

  open() {
    const { order_id, amount, handler, modal } = this.#options
    const sheet = document.createElement('iframe')
    sheet.title = 'Razorpay'
    sheet.className = 'razorpay-checkout-frame'
    sheet.style.cssText =
      'position: fixed; inset: 0; z-index: 2147483647; width: 100%; height: 100%; border: 0'
    sheet.src = `/outside/razorpay/sheet/${order_id}?amount=${amount}`
    // Takes the listener away with the frame, so reopening doesn't leave old ones behind.
    this.#close = () => {
      removeEventListener('message', hear)
      sheet.remove()
    }
    const hear = ({ source, data }) => {
      // Other windows and frames can post messages to this page, too; only this sheet's count.
      if (source !== sheet.contentWindow || !data.razorpay) return
      const { event, payment, order, next } = data.razorpay
      if (event === 'failed') {
        // The shopper can try again in the same sheet.
        sheet.src = next
        this.#listeners.get('payment.failed')?.({ error: { description: 'Payment failed' } })
        return
      }
      // Closes first, so the sheet is gone by the time the shop's handler runs.
      this.#close()
      if (event === 'paid') handler({ razorpay_payment_id: payment, razorpay_order_id: order })
      else modal?.ondismiss?.()
    }
    addEventListener('message', hear)
    document.body.append(sheet)
  }
}
