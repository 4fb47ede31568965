import type { Product } from '@/models/entities/Product'
import { ProductCard } from '@/widgets/product/ProductCard'
import styles from './ProductStaggered.module.css'

/** A band of pictures that repeats every six: a tall and a small one, a large one, three small ones. */
export function ProductStaggered({ products }: { products: readonly Product[] }) {
  return (
    <div className={styles.band}>
      {products.map((item) => (
        <ProductCard key={item.id} item={item} imageOnly />
      ))}
    </div>
  )
}
