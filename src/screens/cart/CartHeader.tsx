/*
 * Shows the number of products from the cart model and offers a button that empties the cart. The
 * click first waits for the answer of askShopper, and only a yes reaches clearCart; any other
 * answer leaves the cart as it is.
 */
import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { Button } from '@/kit/Button'
import { askShopper } from '@/kit/overlays/askShopper'
import styles from './CartHeader.module.css'

/** How much is in the cart, and the way to empty it. */
export const CartHeader = observer(function CartHeader() {
  const { cart } = useModels()
  const clear = async () => {
    const question = { title: S.clearCart, text: S.areYouSure, yes: S.clear, no: S.cancel, danger: true }
    if (await askShopper(question)) cart.clearCart()
  }
  return (
    <header className={styles.header}>
      <p>
        {S.products} × {cart.totalCartQuantity}
      </p>
      <Button className={styles.clear} look="plain" size="s" danger onClick={() => void clear()}>
        {S.clearCart}
      </Button>
    </header>
  )
})
