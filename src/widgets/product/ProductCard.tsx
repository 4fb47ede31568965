import { observer } from 'mobx-react-lite'
import { useId } from 'react'
import type { Product } from '@/models/entities/Product'
import { useModels } from '@/models/useModels'
import { SharedPicture } from '@/routes'
import { Picture } from '@/widgets/common/Picture'
import { Price } from '@/widgets/common/Price'
import { HeartButton } from './HeartButton'
import { openProduct } from './openProduct'
import { shownPrice } from './shownPrice'

interface ProductCardProps {
  /** `Product.empty` shows the card's skeleton. */
  item: Product
  /** The card fills the width of its place unless it is told otherwise. */
  width?: number | string
  /** Shows how much of the stock is sold, for a sale that ends. */
  showProgressBar?: boolean
  /** Nothing but the picture. */
  imageOnly?: boolean
  /** Height of the picture by its width; the shop's setting by default. */
  ratioProductImage?: number
  /** Cards of the category menus have no buttons. */
  originTag?: 'FromCAt'
}

/** A product in a list or a row. */
export const ProductCard = observer(function ProductCard({
  item,
  width,
  ratioProductImage,
}: ProductCardProps) {
  const { app, recent } = useModels()
  const picture = useId()
  const { price, regular } = shownPrice(item, app)
  return (
    <article style={{ width }}>
      <SharedPicture name={picture}>
        <Picture src={item.imageFeature} alt="" ratio={ratioProductImage ?? app.ratioProductImage} />
      </SharedPicture>
      <button type="button" onClick={() => openProduct(item, recent, picture)}>
        {item.name}
      </button>
      <Price price={price} regular={regular} />
      <HeartButton product={item} />
    </article>
  )
})
