import { observer } from 'mobx-react-lite'
import { useMemo, useState } from 'react'
import { S } from '@/messages/S'
import type { Category } from '@/entities/Category'
import { Product } from '@/entities/Product'
import { openCategory } from '@/routes'
import { Chip } from '@/kit/Chip'
import { classes } from '@/kit/classes'
import { HeaderView } from '@/kit/HeaderView'
import { LongList } from '@/kit/list/LongList'
import { ScrollRow } from '@/kit/list/ScrollRow'
import { SectionFailure } from '@/widgets/home/SectionFailure'
import { useSectionProducts } from '@/widgets/home/useSectionProducts'
import { ProductCard } from '@/widgets/product/ProductCard'
import styles from './MenuCard.module.css'

interface MenuCardProps {
  category: Category
  /** The categories below it, which are chosen by chips. */
  below: readonly Category[]
  /** What is chosen on each card, for when a card that was far away shows again. */
  chosen: Map<string, string>
}

/** A category with a row of products: its own, or those of a category below it. */
export function MenuCard({ category, below, chosen }: MenuCardProps) {
  const [id, setId] = useState(chosen.get(category.id))
  const [slides, setSliding] = useState(false)
  const shown = below.find((one) => one.id === id) ?? below[0] ?? category
  const choose = (one: Category) => {
    chosen.set(category.id, one.id)
    setId(one.id)
    setSliding(true)
  }
  return (
    <section className={styles.menu}>
      <HeaderView headerText={category.name} onSeeAll={() => openCategory(category)} />
      {below.length > 0 && (
        <ScrollRow gap={8} className={styles.chips}>
          {below.map((one) => (
            <Chip key={one.id} selected={one === shown} onClick={() => choose(one)}>
              {one.name}
            </Chip>
          ))}
        </ScrollRow>
      )}
      <div key={shown.id} className={classes(slides && styles.slides)}>
        <ListCard category={shown.id} originTag={below.length > 0 ? 'FromCAt' : undefined} />
      </div>
    </section>
  )
}

const placeholders = ['0', '1', '2'].map(Product.empty)

interface ListCardProps {
  /** The id of a category. */
  category: string
  originTag: 'FromCAt' | undefined
}

const ListCard = observer(function ListCard({ category, originTag }: ListCardProps) {
  const section = useMemo(() => ({ category, limit: 20 }), [category])
  const { value, error } = useSectionProducts(section)
  const isEmpty = value?.length === 0
  const products = value && !isEmpty ? value : placeholders
  const row = (
    <LongList items={products} layout="band" itemWidth={200} itemShare={0.35}>
      {(item) => <ProductCard item={item} ratioProductImage={1.2} originTag={originTag} />}
    </LongList>
  )
  if (error !== undefined) return <SectionFailure>{row}</SectionFailure>
  return isEmpty ? (
    <div className={styles.none}>
      {row}
      <p>{S.noProduct}</p>
    </div>
  ) : (
    row
  )
})
