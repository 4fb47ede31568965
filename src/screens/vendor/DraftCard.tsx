import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import type { Product } from '@/entities/Product'
import { useModels } from '@/models/useModels'
import { CardName } from '@/kit/CardName'
import { showSnackBar } from '@/kit/notices/showSnackBar'
import { Price } from '@/kit/Price'
import { Tag } from '@/kit/Tag'
import { ProductPicture } from '@/widgets/product/ProductPicture'
import { shownPrice } from '@/widgets/product/shownPrice'
import styles from './DraftCard.module.css'

/** A product that only its owner sees: it has no page yet, and nobody can buy it. */
export const DraftCard = observer(function DraftCard({ item }: { item: Product }) {
  const { app } = useModels()
  const { price, regular } = shownPrice(item, app)
  return (
    <article className={styles.card}>
      <div className={styles.stage}>
        <ProductPicture product={item} ratio={app.layout.ratioProductImage} className={styles.picture} />
        <Tag tone="warning" className={styles.tag}>
          {S.notPublishedYet}
        </Tag>
      </div>
      <CardName name={item.name} onOpen={() => showSnackBar(S.productWaits)} />
      <Price size="s" price={price} regular={regular} />
    </article>
  )
})
