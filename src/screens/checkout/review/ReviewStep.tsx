/*
 * Puts the address, the summary and a note field together for review, each under its own
 * condition. The note is written straight to the cart as it is typed, so the step holds no state
 * of its own.
 */
import { observer } from 'mobx-react-lite'
import { paymentSettings } from '@/common/config'
import { isBigScreen } from '@/common/tools/screen'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { TextField } from '@/kit/form/TextField'
import { OrderSummary } from '../summary/OrderSummary'
import styles from './ReviewStep.module.css'
import { ShippingAddressInfo } from './ShippingAddressInfo'

/** The order as it will be placed, and room for a word to the shop. */
export const ReviewStep = observer(function ReviewStep() {
  const { cart } = useModels()
  // `EnableCustomerNote` hides the note only when it is exactly `false`, so a missing setting
  // keeps the field. `EnableAddress` works the other way: when missing, it hides the address.
  return (
    <>
      {paymentSettings.EnableAddress && <ShippingAddressInfo />}
      {!isBigScreen() && <OrderSummary />}
      {paymentSettings.EnableCustomerNote !== false && (
        <section className={styles.note}>
          <TextField
            label={S.writeYourNote}
            lines={2}
            value={cart.notes ?? ''}
            onChange={cart.setOrderNotes}
          />
        </section>
      )}
    </>
  )
})
