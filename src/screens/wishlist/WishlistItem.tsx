import { observer } from 'mobx-react-lite'
import { useId, useRef } from 'react'
import { Config } from '@/common/config'
import { S } from '@/messages/S'
import type { Product } from '@/entities/Product'
import { useModels } from '@/models/useModels'
import { openProduct, SharedPicture } from '@/routes'
import { Button } from '@/kit/Button'
import { CardName } from '@/kit/CardName'
import { IconButton } from '@/kit/IconButton'
import { removeEntry } from '@/kit/list/removeEntry'
import { SwipeAway } from '@/kit/list/SwipeAway'
import { Price } from '@/kit/Price'
import { addAndTell } from '@/widgets/product/addAndTell'
import { DownloadButton } from '@/widgets/product/DownloadButton'
import { isReadyForCart } from '@/widgets/product/isReadyForCart'
import { ProductPicture } from '@/widgets/product/ProductPicture'
import { shownPrice } from '@/widgets/product/shownPrice'
import styles from './WishlistItem.module.css'

/** A product that the shopper wishes for: a tap opens it, its button puts it into the cart. */
export const WishlistItem = observer(function WishlistItem({ product }: { product: Product }) {
  const { app, cart, download, wishList } = useModels()
  const entry = useRef<HTMLDivElement>(null)
  const flight = useId()
  const { price, regular } = shownPrice(product, app)
  const files = product.isDownloadable ? download.filesOf(product.id) : undefined
  const open = () => openProduct(product, { picture: flight })
  const remove = () => removeEntry(entry.current, product.name, () => wishList.removeToWishlist(product))
  return (
    <SwipeAway ref={entry} onRemove={remove}>
      <article className={styles.item}>
        <div className={styles.picture}>
          <SharedPicture name={flight}>
            <ProductPicture product={product} ratio={1.2} size="small" />
          </SharedPicture>
        </div>
        <div className={styles.texts}>
          <CardName name={product.name} onOpen={open} className={styles.name} />
          <Price size="s" price={price} regular={regular} />
          {Config.isListingType ? null : files?.length ? (
            <DownloadButton small files={files} />
          ) : (
            // What needs a choice first, or is sold out, says so on its page.
            <Button
              size="s"
              look="soft"
              icon="shopping_bag"
              onClick={() => (isReadyForCart(product) ? addAndTell(cart, { product }) : open())}
            >
              {S.addToCart}
            </Button>
          )}
        </div>
        <IconButton
          icon="trash_2"
          size={18}
          label={`${S.remove}: ${product.name}`}
          className={styles.remove}
          onClick={remove}
        />
      </article>
    </SwipeAway>
  )
})
