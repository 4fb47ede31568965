/*
 * Draws the cart's lines as a list of swipeable rows and passes what the shopper does to a row on
 * to the cart model, by the line's key. A swipe and the row's own remove button share one way out.
 */
import { observer } from 'mobx-react-lite'
import { useRef } from 'react'
import type { CartLine } from '@/entities/CartLine'
import { useModels } from '@/models/useModels'
import { openProduct } from '@/routes'
import { LongList } from '@/kit/list/LongList'
import { removeEntry } from '@/kit/list/removeEntry'
import { SwipeAway } from '@/kit/list/SwipeAway'
import { showSnackBar } from '@/kit/notices/showSnackBar'
import { ShoppingCartRow } from '@/widgets/product/ShoppingCartRow'

export const CartLineList = observer(function CartLineList() {
  const { cart } = useModels()
  return (
    <LongList items={cart.lines} layout="card">
      {renderLine}
    </LongList>
  )
})

const renderLine = (line: CartLine) => <Line line={line} />

const Line = observer(function Line({ line }: { line: CartLine }) {
  const { cart } = useModels()
  const entry = useRef<HTMLDivElement>(null)
  const change = (quantity: number) => {
    // updateQuantity reports a refusal as its return value, so a result that is ignored would
    // leave the shopper without a reason.
    const refusal = cart.updateQuantity(line.key, quantity)
    if (refusal) showSnackBar(refusal)
  }
  const remove = () => {
    removeEntry(entry.current, line.product.name, () => cart.removeItemFromCart(line.key))
  }
  return (
    <SwipeAway ref={entry} onRemove={remove}>
      <ShoppingCartRow
        line={line}
        onOpen={() => openProduct(line.product)}
        onChangeQuantity={change}
        onRemove={remove}
      />
    </SwipeAway>
  )
})
