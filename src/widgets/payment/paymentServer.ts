import { paymentReturnUrl, paymentServerUrl } from '@/common/config'
import { joinAddress } from '@/common/http/address'
import { requestJson } from '@/common/http/requestJson'
import { isRefusal } from '@/common/http/ShopError'
import { within } from '@/common/http/within'
import { pause } from '@/common/tools/pause'
import { filledText, number, record, type JsonRecord } from '@/common/tools/read'

/** How long a shopper waits for a gateway. */
export const ANSWER_TIMEOUT = 40_000
const RETRY_DELAY = 1000

/** Asks the shop's payment server, which speaks to the gateways with the shop's secrets. */
export async function askPaymentServer(path: string, body: JsonRecord = {}): Promise<JsonRecord> {
  const lastTry = Date.now() + ANSWER_TIMEOUT - RETRY_DELAY
  const ask = async (): Promise<unknown> => {
    try {
      return await requestJson(joinAddress(paymentServerUrl, path), { method: 'POST', body })
    } catch (error) {
      // It answers some requests a second at one address. Payments that were left can be more: all are asked about at once.
      const isBusy = isRefusal(error) && error.code === 'too_many_requests' && Date.now() < lastTry
      if (!isBusy) throw error
      await pause(RETRY_DELAY)
      return ask()
    }
  }
  return record(await within(ANSWER_TIMEOUT, ask()))
}

/** What has come in. It is the same for all gateways: the server knows which one a payment was begun with. */
export async function closePayment(id: string): Promise<{ reference: string; amount: number } | undefined> {
  const { reference, amount } = await askPaymentServer(`payments/${id}/close`)
  const known = filledText(reference)
  return known === undefined ? undefined : { reference: known, amount: number(amount) ?? 0 }
}

/** Sends the money back that no order was made with, and whatever still comes in. Answers the payment's reference if there is any. */
export async function returnPayment(id: string): Promise<string | undefined> {
  return filledText((await askPaymentServer(`payments/${id}/return`)).reference)
}

/** What the page of a gateway or a bank tells when it leads back to the app; nothing while it is under way. */
export function readReturn(address: string): URLSearchParams | undefined {
  const { origin, pathname, searchParams } = new URL(address)
  return origin + pathname === paymentReturnUrl ? searchParams : undefined
}
