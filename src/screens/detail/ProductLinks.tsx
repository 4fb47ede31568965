import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import type { Product } from '@/entities/Product'
import { openCategory, openProducts } from '@/routes'
import { Chip } from '@/kit/Chip'
import { ExpansionInfo } from '@/kit/ExpansionInfo'
import styles from './ProductLinks.module.css'

interface ProductLinksProps {
  product: Product
}

export const ProductDetailCategories = observer(function ProductDetailCategories({
  product: { categories },
}: ProductLinksProps) {
  if (categories.length === 0) return null
  return (
    <ExpansionInfo title={S.categories} expand>
      <div className={styles.links}>
        {categories.map((category) => (
          <Chip key={category.id} onClick={() => openCategory(category)}>
            {category.name}
          </Chip>
        ))}
      </div>
    </ExpansionInfo>
  )
})

export const ProductTag = observer(function ProductTag({ product: { tags } }: ProductLinksProps) {
  if (tags.length === 0) return null
  return (
    <ExpansionInfo title={S.tags} expand>
      <div className={styles.links}>
        {tags.map(({ id, name }) => (
          <Chip key={id} onClick={() => openProducts({ tag: id, title: name })}>
            <bdi>#{name}</bdi>
          </Chip>
        ))}
      </div>
    </ExpansionInfo>
  )
})
