import { printLog } from '@/common/log'
import { text } from '@/common/tools/read'
import { openShopPage } from '@/widgets/webPage/openShopPage'
import { totalChanged } from '../bill'
import type { Gateway } from '../Gateway'
import { askPaymentServer, readReturn } from '../paymentServer'
import { getOrderParams } from './getOrderParams'

/** The shopper approves the payment on PayPal's page; nothing is charged before it is executed. */
export const paypalGateway: Gateway = {
  async pay(bill, id, review) {
    const { url } = await askPaymentServer(`paypal/payments/${id}`, getOrderParams(bill))
    const answer = await openShopPage({
      url: text(url) ?? '',
      title: 'PayPal',
      allowsFrame: false,
      readAddress: readReturn,
    })
    const payer = answer?.get('PayerID')
    if (!payer) return
    const { total, couponRefusal } = await review()
    if (total !== bill.total) throw totalChanged(couponRefusal)
    // Refused or lost on the way: what came of it will show.
    await askPaymentServer(`paypal/payments/${id}/execute`, { payer_id: payer }).catch((error) =>
      printLog(`[payment] PayPal: ${String(error)}`),
    )
  },
}
