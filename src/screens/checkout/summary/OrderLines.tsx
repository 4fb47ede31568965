/*
 * Lists the cart's lines with picture, name, choices and price. It takes everything from the cart
 * as it renders and changes nothing there.
 */
import { observer } from 'mobx-react-lite'
import { shownLineTotal } from '@/models/cart/totals'
import { useModels } from '@/models/useModels'
import { Badge } from '@/kit/Badge'
import { ProductPicture } from '@/widgets/product/ProductPicture'
import styles from './OrderLines.module.css'

/** What is being ordered, in few words and small pictures. */
export const OrderLines = observer(function OrderLines() {
  const { app, cart } = useModels()
  return (
    <ul className={styles.lines}>
      {cart.lines.map((line) => {
        const { key, product, variation, options, addons, quantity } = line
        // Option values come before add-ons: `Red` and `L` with the add-on `Gift wrap` give `Red,
        // L, Gift wrap`. A line without choices gives an empty text, and its span is left out.
        const choices = [...Object.values(options), ...addons.map(({ label }) => label)].join(', ')
        // The variation's picture wins over the product's. It is put into a copy of the product
        // below, so the cart's own stays as it is.
        const imageFeature = variation?.imageFeature ?? product.imageFeature
        return (
          <li key={key} className={styles.line}>
            <span className={styles.picture}>
              <ProductPicture product={{ ...product, imageFeature }} size="small" />
              {quantity > 1 && <Badge count={quantity} className={styles.count} />}
            </span>
            <span className={styles.texts}>
              <span className={styles.name}>{product.name}</span>
              {choices && <span className={styles.choices}>{choices}</span>}
            </span>
            <span className={styles.price}>{app.priceText(shownLineTotal(line))}</span>
          </li>
        )
      })}
    </ul>
  )
})
