import { paymentReturnUrl, stripeSettings } from '@/common/config'
import { joinAddress, withQuery } from '@/common/http/address'
import { send } from '@/common/http/send'
import { ShopError } from '@/common/http/ShopError'
import { within } from '@/common/http/within'
import { filledText, record, text, type JsonRecord } from '@/common/tools/read'
import { currentLocale } from '@/messages/locale'
import { S } from '@/messages/S'
import type { CreditCard } from '@/entities/CreditCard'
import { openShopPage } from '@/widgets/webPage/openShopPage'
import { ANSWER_TIMEOUT, askPaymentServer, readReturn } from '../paymentServer'

interface Charge {
  /** Of the attempt to order: sent again, it stays one payment. */
  id: string
  /** In the currency's smallest unit. */
  amount: number
  currencyCode: string
  emailAddress: string
  card: CreditCard
}

/** Charges a card. Answers whether the money has come, and rejects with what Stripe or the shop has against it. */
export async function executePayment(charge: Charge): Promise<boolean> {
  const method = await createPaymentMethod(charge.card)
  const { client_secret } = await askPaymentServer('stripe/payment-intent', {
    id: charge.id,
    payment_method_id: method,
    email: charge.emailAddress,
    amount: String(charge.amount),
    currencyCode: charge.currencyCode,
  })
  const secret = filledText(client_secret)
  if (secret === undefined) throw new ShopError('broken')
  let intent = await retrieveIntent(secret)
  // It may have been paid by a try whose answer got lost.
  if (text(intent.status)?.startsWith('requires_')) intent = await confirmIntent(secret, method)
  return intent.status === 'succeeded'
}

async function createPaymentMethod({ cardNumber, cvv, expiryDate }: CreditCard): Promise<string> {
  const [month = '', year = ''] = expiryDate.split('/')
  const { id } = await askStripe('payment_methods', {
    type: 'card',
    'card[number]': cardNumber.replace(/\D/g, ''),
    'card[exp_month]': month,
    'card[exp_year]': year,
    'card[cvc]': cvv,
  })
  return text(id) ?? ''
}

/** The bank may want to ask the shopper, on a page of its own. */
async function confirmIntent(secret: string, method: string): Promise<JsonRecord> {
  const intent = await askStripe(`payment_intents/${idOf(secret)}/confirm`, {
    client_secret: secret,
    payment_method: method,
    return_url: paymentReturnUrl,
  })
  const url = filledText(record(record(intent.next_action).redirect_to_url).url)
  if (url === undefined) return intent
  await openShopPage({ url, title: S.payment, readAddress: readReturn })
  return retrieveIntent(secret)
}

const retrieveIntent = (secret: string) =>
  askStripe(withQuery(`payment_intents/${idOf(secret)}`, { client_secret: secret }))

/** The secret begins with the id of its intent. */
const idOf = (secret: string) => secret.split('_secret')[0] ?? ''

async function askStripe(path: string, form?: Record<string, string>): Promise<JsonRecord> {
  const answer = send(joinAddress(stripeSettings.apiUrl, `v1/${path}`), {
    method: form ? 'POST' : 'GET',
    headers: { Authorization: `Bearer ${stripeSettings.publishableKey}` },
    form,
  })
  const { status, data } = await within(ANSWER_TIMEOUT, answer)
  if (status === 200) return record(data)
  const { message, code } = record(record(data).error)
  // Stripe says only in English why it declines a card. The field that this stands beside shows what is wrong.
  const isForeign = status === 402 && currentLocale() !== 'en'
  const words = isForeign ? S.cardDeclined : filledText(message)
  throw new ShopError(message && status < 500 ? 'refused' : 'broken', words, { code: text(code) })
}
