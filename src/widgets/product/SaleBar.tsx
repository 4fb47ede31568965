import { observer } from 'mobx-react-lite'
import { saleCountdownSettings } from '@/common/config'
import { HexColor } from '@/common/tools/HexColor'
import { S } from '@/messages/S'
import type { ProductVariation } from '@/entities/ProductVariation'
import { classes } from '@/kit/classes'
import { Icon } from '@/kit/Icon'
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
  const texts = {
    outOfStock: S.outOfStock,
    almostSoldOut: S.almostSoldOut,
    sold: S.sold(product.totalSales ?? 0),
  }
  const color = HexColor(saleCountdownSettings.Color) ?? 'var(--color-primary)'
  return (
    <div className={classes(styles.bar, className)} style={{ '--color': color }}>
      <div className={styles.track} data-drawn>
        <div className={styles.sold} style={{ width: `${state.sold * 100}%` }} />
      </div>
      <span className={styles.text}>
        {state.text === 'almostSoldOut' && <Icon name="zap" size={11} filled />}
        {texts[state.text]}
      </span>
    </div>
  )
})
