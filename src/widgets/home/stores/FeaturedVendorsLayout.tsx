import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { inGroups } from '@/common/tools/inGroups'
import { useModels } from '@/models/useModels'
import { Carousel } from '@/kit/carousel/Carousel'
import { useOnline } from '@/kit/loading/useOnline'
import { Skeleton } from '@/kit/Skeleton'
import { StoreTile } from '@/widgets/store/StoreTile'
import { TitledSection } from '../TitledSection'
import styles from './FeaturedVendorsLayout.module.css'
import type { FeaturedVendorsProps } from './readFeaturedVendors'

/** The featured stores of the marketplace, a few on each page. */
export const FeaturedVendorsLayout = observer(function FeaturedVendorsLayout({
  title,
  columnCount,
}: FeaturedVendorsProps) {
  const { store } = useModels()
  useEffect(() => void store.getFeaturedStores(), [store])
  useOnline(() => void store.getFeaturedStores())

  const { value: stores, error } = store.featured
  if (error !== undefined || stores?.length === 0) return null
  const style = { '--columns': columnCount }
  return (
    <TitledSection title={title}>
      {stores ? (
        <Carousel label={title} loop gap={12} inset={16}>
          {inGroups(stores, columnCount).map(({ id, items }) => (
            <div key={id} className={styles.page} style={style}>
              {items.map((item) => (
                <StoreTile key={item.id} store={item} />
              ))}
            </div>
          ))}
        </Carousel>
      ) : (
        <div className={styles.loading}>
          <div className={styles.page} style={style}>
            {Array.from({ length: columnCount }, (_, i) => (
              <Skeleton key={i} ratio={1.35} radius="var(--radius-m)" />
            ))}
          </div>
        </div>
      )}
    </TitledSection>
  )
})
