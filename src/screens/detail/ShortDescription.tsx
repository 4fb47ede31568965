import type { Product } from '@/entities/Product'
import { HtmlContent } from '@/kit/html/HtmlContent'
import styles from './ShortDescription.module.css'

/** A sentence or two about the product, which nothing that floats over the page may hide. */
export function ShortDescription({ product: { shortDescription } }: { product: Product }) {
  if (!shortDescription) return null
  return (
    <div className={styles.words} data-clear>
      <HtmlContent html={shortDescription} />
    </div>
  )
}
