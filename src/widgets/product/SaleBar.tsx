import { observer } from 'mobx-react-lite'
import { saleCountdownSettings } from '@/common/config'
import { HexColor } from '@/common/tools/HexColor'
import { S } from '@/messages/S'
import type { ProductVariation } from '@/entities/ProductVariation'
import { classes } from '@/kit/classes'
import styles from './SaleBar.module.css'
import { saleState, type Stock } from './saleState'

interface SaleBarProps {
  product: Stock
  variation?: ProductVariation | undefined
  className?: string | undefined
}

/** A progress bar that shows how much of a product's stock is sold. */
export const SaleBar = observer(function SaleBar({ product, variation, className }: SaleBarProps) {
  const state = saleState(product, variation)
  if (!state) return null
  const color = HexColor(saleCountdownSettings.Color) ?? 'var(--color-primary)'
  return (
    <div className={classes(styles.bar, className)} style={{ '--color': color }}>
      <div className={styles.track}>
        <div className={styles.sold} style={{ width: `${state.sold * 100}%` }} />
        <span className={styles.text}>
          {state.text === 'sold' ? S.sold(product.totalSales ?? 0) : S[state.text]}
        </span>
      </div>
      {state.text === 'almostSoldOut' && (
        <svg className={styles.fire} viewBox="0 0 24 24" aria-hidden="true">
          <path
            fill="#ff5252"
            d="M13.4 1.2c.5 3.2-.6 4.9-2.2 6.7C9.4 9.9 7 11.9 7 11.900S6.2 10.9 6.3 9C4.3 11 3.4 13.3 3.4 15.400c0 4.5 3.8 7.6 8.6 7.600s8.6-3.3 8.6-8c0-6-5.2-8.4-7.2-13.800Z"
          />
          <path
            fill="#ffab40"
            d="M12.5 10.300c.2 2-.7 3-1.7 4.1-1 1.1-1.9 2.2-1.9 3.8 0 2 1.4 3.4 3.2 3.400s3.3-1.4 3.3-3.500c0-3.3-2.4-4.4-2.9-7.800Z"
          />
        </svg>
      )}
    </div>
  )
})
