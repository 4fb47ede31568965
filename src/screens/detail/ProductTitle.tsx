import { observer } from 'mobx-react-lite'
import { useMemo } from 'react'
import { advancedSettings, saleCountdownSettings } from '@/common/config'
import { apart } from '@/messages/locale'
import type { Product } from '@/entities/Product'
import { useModels } from '@/models/useModels'
import { EndsIn } from '@/kit/EndsIn'
import { HtmlContent } from '@/kit/html/HtmlContent'
import { PageHeading } from '@/kit/page/PageHeading'
import { Price } from '@/kit/Price'
import { Skeleton } from '@/kit/Skeleton'
import { Stars } from '@/kit/Stars'
import { Tag } from '@/kit/Tag'
import { SaleBar } from '@/widgets/product/SaleBar'
import { shownPrice } from '@/widgets/product/shownPrice'
import type { PurchaseModel } from '@/screens/detail/purchase/PurchaseModel'
import styles from './ProductTitle.module.css'

interface ProductTitleProps {
  purchase: PurchaseModel
  product: Product
}

export const ProductTitle = observer(function ProductTitle({ purchase, product }: ProductTitleProps) {
  const { app } = useModels()
  const { variation } = purchase
  const saleEnd = (variation?.dateOnSaleTo ?? product.dateOnSaleTo)?.getTime()
  const timeLeft = useMemo(() => (saleEnd ?? 0) - Date.now(), [saleEnd])
  if (!product.name) {
    return (
      <div className={styles.title}>
        <Skeleton height={28} width="72%" />
        <Skeleton height={28} width="32%" />
        <Skeleton lines={3} />
      </div>
    )
  }
  const { price, regular, percent, badge } = shownPrice(variation ?? product, app)
  const { low, high } = purchase.group.priceRange ?? {}
  const range = [...new Set([low, high])].flatMap((amount) =>
    // A line ends between two prices, not within one.
    amount === undefined ? [] : apart(app.priceText(amount).replaceAll(' ', '\u00A0')),
  )
  return (
    <div className={styles.title}>
      <PageHeading className={styles.name}>{product.name}</PageHeading>
      <div className={styles.prices}>
        <Price price={range.join(' – ') || price} regular={regular} size="l" />
        {badge && <Tag tone="sale">{badge}</Tag>}
      </div>
      {product.priceNote && <HtmlContent html={product.priceNote} className={styles.note} />}
      {advancedSettings.EnableRating && (
        <Stars rating={product.averageRating} size={16} label={`(${product.ratingCount})`} />
      )}
      {timeLeft > 0 && (
        <div className={styles.sale} data-clear>
          {percent !== undefined && saleCountdownSettings.ShowCountDown && <EndsIn duration={timeLeft} />}
          <SaleBar product={product} variation={variation} />
        </div>
      )}
    </div>
  )
})
