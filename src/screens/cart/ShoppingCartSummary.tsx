import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { advancedSettings } from '@/common/config'
import { S } from '@/generated/S'
import { useModels } from '@/models/useModels'
import { cartSums } from './cartSums'
import { CouponEntry } from './CouponEntry'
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
  const { subTotal, discount, reward, taxes } = cartSums(cart)
  return (
    <div className={styles.summary}>
      {advancedSettings.EnableCouponCode && <CouponEntry />}
      <dl className={styles.sums}>
        <Sum label={`${S.products} × ${cart.totalCartQuantity}`} amount={app.priceText(subTotal)} />
        {discount > 0 && <Sum label={S.discount} amount={`−${app.priceText(discount)}`} less />}
        {reward > 0 && <Sum label={S.cartDiscount} amount={`−${app.priceText(reward)}`} less />}
        {taxes > 0 && <Sum label={S.tax} amount={app.priceText(taxes)} />}
      </dl>
      {children}
    </div>
  )
})

function Sum({ label, amount, less }: { label: string; amount: string; less?: boolean }) {
  return (
    <div>
      <dt>{label}</dt>
      <dd className={less ? styles.less : undefined}>{amount}</dd>
    </div>
  )
}
