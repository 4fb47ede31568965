import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import type { CartLine } from '@/entities/CartLine'
import { useModels } from '@/models/useModels'
import { rootNavigator } from '@/routes'
import { Badge } from '@/kit/Badge'
import { Icon } from '@/kit/Icon'
import { Picture } from '@/kit/Picture'
import styles from './ExpandingBottomSheet.module.css'

/** The newest lines that show; the badge counts them all. */
const MAX_PICTURES = 3

/** The cart in the corner of a page: a tap lets it grow into the whole cart. For the `corner` of a `Page`. */
export const ExpandingBottomSheet = observer(function ExpandingBottomSheet() {
  const { cart } = useModels()
  const count = cart.totalCartQuantity
  return (
    <button
      type="button"
      className={styles.sheet}
      aria-label={S.shoppingCartItems(count)}
      onClick={({ currentTarget: from }) =>
        void rootNavigator.pushNamed('/cart', { isModal: true }, { style: 'grow', from })
      }
    >
      <span className={styles.bag}>
        <Icon name="shopping_bag" />
        <Badge count={count} className={styles.badge} />
      </span>
      {cart.lines
        .slice(-MAX_PICTURES)
        .toReversed()
        .map((line) => (
          <ProductThumbnail key={line.key} line={line} />
        ))}
    </button>
  )
})

function ProductThumbnail({ line: { product, variation } }: { line: CartLine }) {
  const picture = variation?.imageFeature || product.imageFeature
  return (
    <span className={styles.thumbnail}>
      <Picture src={picture} alt="" ratio={1} size="small" className={styles.picture} />
    </span>
  )
}
