import { advancedSettings, razorpaySettings } from '@/common/config'
import { ShopError } from '@/common/http/ShopError'
import { overlays } from '@/common/overlays'
import { smallestUnits } from '@/common/tools/money'
import { text } from '@/common/tools/read'
import type { Gateway } from '../Gateway'
import { askPaymentServer } from '../paymentServer'

interface Sheet {
  open(): void
  close(): void
}

interface SheetOptions {
  key: string
  order_id: string
  amount: number
  currency: string
  name: string
  prefill: { contact: string | undefined; email: string | undefined }
  /** The shopper has paid. After a refused try the sheet stays open for another one. */
  handler: () => void
  modal: { ondismiss: () => void }
}

type Razorpay = new (options: SheetOptions) => Sheet

/** Razorpay's script defines this global variable. */
const scope = globalThis as { Razorpay?: Razorpay }

/** Razorpay opens a sheet of its own over the app. */
export const razorpayGateway: Gateway = {
  async pay({ total, address }, id) {
    const amount = smallestUnits(total)
    const { currencyCode: currency } = advancedSettings.DefaultCurrency
    const [Razorpay, { order_id }] = await Promise.all([
      loadScript(),
      askPaymentServer(`razorpay/payments/${id}`, { amount, currency }),
    ])
    const { firstName = '', lastName = '', phone, email } = address ?? {}
    let forgetBack = () => {}
    await new Promise<void>((done) => {
      const sheet = new Razorpay({
        key: razorpaySettings.keyId,
        order_id: text(order_id) ?? '',
        amount,
        currency,
        name: `${firstName} ${lastName}`,
        prefill: { contact: phone, email },
        handler: done,
        modal: { ondismiss: done },
      })
      sheet.open()
      forgetBack = overlays.add(() => {
        sheet.close()
        done()
      })
    }).finally(() => forgetBack())
  },
}

async function loadScript(): Promise<Razorpay> {
  if (!scope.Razorpay) {
    const script = document.createElement('script')
    script.src = razorpaySettings.scriptUrl
    await new Promise((onload, onerror) => {
      document.head.append(Object.assign(script, { onload, onerror }))
    }).catch(() => script.remove())
  }
  if (!scope.Razorpay) throw new ShopError('offline')
  return scope.Razorpay
}
