import { advancedSettings } from '@/common/config'
import { text, type JsonRecord } from '@/common/tools/read'
import { openShopPage } from '@/widgets/webPage/openShopPage'
import type { Bill } from '../bill'
import type { Gateway } from '../Gateway'
import { askPaymentServer, readReturn } from '../paymentServer'

/** The shopper pays on Tap's own page. */
export const tapGateway: Gateway = {
  async pay(bill, id) {
    const { url } = await askPaymentServer(`tap/payments/${id}`, getOrderParams(bill))
    await openShopPage({ url: text(url) ?? '', title: 'Tap', allowsFrame: false, readAddress: readReturn })
  },
}

function getOrderParams({ total, address }: Bill): JsonRecord {
  const { firstName, lastName, email } = address ?? {}
  return {
    amount: total,
    currency: advancedSettings.DefaultCurrency.currencyCode,
    customer: { first_name: firstName, last_name: lastName, email },
    receipt: { email: false, sms: true },
  }
}
