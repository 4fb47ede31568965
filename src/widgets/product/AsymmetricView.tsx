import { observer } from 'mobx-react-lite'
import { useMemo } from 'react'
import { inGroups } from '@/common/tools/inGroups'
import type { Product } from '@/entities/Product'
import { PagedItems } from '@/kit/list/PagedItems'
import styles from './AsymmetricView.module.css'
import { ProductCard } from './ProductCard'
import type { ProductListProps } from './ProductList'

interface Group {
  id: string
  items: readonly Product[]
}

/** Products in a band that scrolls sideways: two above each other, then one by itself, and so on. */
export const AsymmetricView = observer(function AsymmetricView({
  list,
  empty,
  placeholder,
  ...look
}: ProductListProps & { placeholder: Product }) {
  const groups = useMemo(() => inThrees(list), [list])
  const render = ({ items: [first, second, third] }: Group) => (
    <div className={styles.group}>
      <div className={styles.pair}>
        {first && <ProductCard item={first} {...look} />}
        {second && <ProductCard item={second} {...look} />}
      </div>
      {third && (
        <div className={styles.single}>
          <ProductCard item={third} {...look} />
        </div>
      )}
    </div>
  )
  return (
    <div className={styles.band}>
      <PagedItems
        list={groups}
        layout="band"
        itemWidth={380}
        empty={empty}
        placeholder={render({ id: '', items: [placeholder, placeholder, placeholder] })}
      >
        {render}
      </PagedItems>
    </div>
  )
})

/** The same list by groups of three. */
function inThrees(list: ProductListProps['list']) {
  return {
    get items(): Group[] {
      return inGroups(list.items, 3)
    },
    get isEmpty() {
      return list.isEmpty
    },
    get isLoading() {
      return list.isLoading
    },
    get isEnded() {
      return list.isEnded
    },
    get error() {
      return list.error
    },
    loadMore: () => list.loadMore(),
  }
}
