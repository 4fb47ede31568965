import { observer } from 'mobx-react-lite'
import { useId, useState } from 'react'
import { advancedSettings } from '@/common/config'
import { isRefusal, type ShopError } from '@/common/http/ShopError'
import { getCurrencyFormatted, smallestUnits } from '@/common/tools/money'
import { S } from '@/messages/S'
import type { CreditCard } from '@/entities/CreditCard'
import { useSignOut } from '@/models/useSignOut'
import { useClosePage } from '@/routes'
import { Button } from '@/kit/Button'
import { Form } from '@/kit/form/Form'
import { useForm } from '@/kit/form/useForm'
import { hideNotices } from '@/kit/notices/hideNotices'
import { showSnackBar } from '@/kit/notices/showSnackBar'
import { AppBar } from '@/kit/page/AppBar'
import { Page } from '@/kit/page/Page'
import { useHeldBack } from '@/kit/useHeldBack'
import { tellToWait } from '@/widgets/webPage/tellToWait'
import { totalChanged, type Bill } from '../bill'
import { cardChecks } from '../creditCard/cardChecks'
import { CreditCardForm } from '../creditCard/CreditCardForm'
import { CreditCardWidget } from '../creditCard/CreditCardWidget'
import type { Gateway } from '../Gateway'
import styles from './StripePayment.module.css'
import { executePayment } from './StripeServices'

interface StripePaymentProps {
  bill: Bill
  /** Of the payment: sent again with another card, it stays the same one. */
  id: string
  review: Parameters<Gateway['pay']>[2]
}

const emptyCard: CreditCard = { cardNumber: '', cardHolderName: '', expiryDate: '', cvv: '' }

/** The card lives on this page, and goes with it. Closes once it has been charged. */
export const StripePayment = observer(function StripePayment({ bill, id, review }: StripePaymentProps) {
  const closePage = useClosePage()
  const formId = useId()
  const [isCvvFocused, setCvvFocused] = useState(false)
  const { currencyCode } = advancedSettings.DefaultCurrency
  const form = useForm({
    values: { ...emptyCard, total: bill.total },
    checks: cardChecks(),
    async send({ total, ...card }): Promise<boolean> {
      hideNotices()
      const now = await review().catch((error) => {
        // The checkout says why there is nothing to pay any more. Without an answer the typed card stays for another try.
        if (!isRefusal(error)) throw error
      })
      if (!now) return true
      form.set('total', now.total)
      if (now.total !== total) throw totalChanged(now.couponRefusal)
      const emailAddress = now.address?.email ?? ''
      return executePayment({ id, amount: smallestUnits(total), currencyCode, emailAddress, card })
    },
    onDone: (isDone) => (isDone ? closePage() : showSnackBar(S.transactionCancelled)),
    refusedField,
    failedField: 'total',
  })
  useHeldBack(form.isBusy, tellToWait)
  useSignOut(closePage)
  const total = form.field('total')
  return (
    <Page
      narrow
      padded
      bar={<AppBar title={S.payment} backIcon="x" onBack={form.isBusy ? tellToWait : () => closePage()} />}
      footer={
        <>
          {total.error && (
            <p className={styles.refusal} role="alert">
              {total.error}
            </p>
          )}
          <Button size="l" wide type="submit" form={formId} icon="lock" busy={form.isBusy}>
            {S.payAmount(
              getCurrencyFormatted(total.value, undefined, { currency: currencyCode, isExact: true }),
            )}
          </Button>
        </>
      }
    >
      <div className={styles.card}>
        <CreditCardWidget card={form.values} showBackView={isCvvFocused} />
      </div>
      <Form id={formId} onSubmit={form.submit}>
        <CreditCardForm field={form.field} onCvvFocus={setCvvFocused} />
      </Form>
    </Page>
  )
})

/** What Stripe has something against. All else stands beside the total. */
function refusedField({ code = '' }: ShopError): keyof CreditCard | 'total' {
  if (code.endsWith('_number') || code === 'card_declined') return 'cardNumber'
  if (code.includes('_expiry') || code === 'expired_card') return 'expiryDate'
  return code.endsWith('_cvc') ? 'cvv' : 'total'
}
