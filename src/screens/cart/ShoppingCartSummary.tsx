/*
 * Puts together the coupon entry, the reward points and the bill of the cart, followed by whatever
 * the caller hands in. The coupon entry also appears where the setting is off if the cart already
 * has a coupon, but not where app.lacksPlugin is set.
 */
import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { advancedSettings } from '@/common/config'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { Bill } from '@/kit/Bill'
import { billRows } from '@/widgets/billRows'
import { cartSums } from './cartSums'
import { CouponEntry } from './CouponEntry'
import { PointReward } from './PointReward'
import styles from './ShoppingCartSummary.module.css'

interface ShoppingCartSummaryProps {
  /** The total and what leads on, where they don't stay at the bottom of the screen. */
  children: ReactNode
}

/** How the price comes about. */
export const ShoppingCartSummary = observer(function ShoppingCartSummary({
  children,
}: ShoppingCartSummaryProps) {
  const { app, cart } = useModels()
  const { subTotal, discount, reward } = cartSums(cart)
  // The subtotal stays even at 0, the deductions only if they take something off. Goods of 50 with
  // a discount of 5 and no reward give two rows, 50 and -5; a negated 0 counts as 0 here.
  const costs = [
    { label: S.subtotal, amount: subTotal },
    { label: S.discount, amount: -discount },
    { label: S.cartDiscount, amount: -reward },
  ].filter(({ amount }, index) => index === 0 || amount !== 0)
  return (
    <div className={styles.summary}>
      {(advancedSettings.EnableCouponCode || cart.couponObj) && !app.lacksPlugin && <CouponEntry />}
      <PointReward />
      <Bill rows={billRows(costs, (amounts) => app.billTexts(amounts))} />
      {children}
    </div>
  )
})
