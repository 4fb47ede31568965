import { flag } from '@/common/tools/read'
import type { Product } from '@/entities/Product'
import { classes } from '@/kit/classes'
import { ScrollRow } from '@/kit/ScrollRow'
import { ProductCard } from '@/widgets/product/ProductCard'
import type { SectionProps } from '../DynamicLayout'
import styles from './ProductRow.module.css'

/** So many cards of a row show before it is scrolled. */
const AT_ONCE = 3

/** Cards side by side. The next one always peeks in, to say that there is more. */
export function ProductRow({ config, products }: SectionProps & { products: readonly Product[] }) {
  return (
    <ScrollRow
      snap={flag(config.isSnapping) ?? false}
      className={classes(styles.cards, styles[String(config.layout)])}
    >
      {products.map((item, i) => (
        <ProductCard
          key={item.id}
          item={item}
          eager={i < AT_ONCE}
          showProgressBar={config.layout === 'saleOff'}
        />
      ))}
    </ScrollRow>
  )
}
