import { paymentReturnItem } from '@/common/config'

/** The address at which the window of a gateway has ended, for whoever asks first. */
export function takeReturn(): string | undefined {
  try {
    const address = localStorage.getItem(paymentReturnItem) ?? undefined
    localStorage.removeItem(paymentReturnItem)
    return address
  } catch {
    // The browser keeps nothing.
    return undefined
  }
}
