import { OrderBill } from './OrderBill'
import { OrderLines } from './OrderLines'
import styles from './OrderSummary.module.css'

/** The order at a glance, beside the steps. */
export function OrderSummary() {
  return (
    <div className={styles.summary}>
      <OrderLines />
      <OrderBill />
    </div>
  )
}
