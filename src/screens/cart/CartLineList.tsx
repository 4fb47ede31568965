import { observer } from 'mobx-react-lite'
import { useRef } from 'react'
import { S } from '@/messages/S'
import type { CartLine } from '@/entities/CartLine'
import { useModels } from '@/models/useModels'
import { showSnackBar } from '@/kit/showSnackBar'
import { MadeAhead, useNearby } from '@/kit/useNearby'
import { openProduct } from '@/widgets/product/openProduct'
import { ShoppingCartRow } from '@/widgets/product/ShoppingCartRow'
import styles from './CartLineList.module.css'
import { closeGap } from './closeGap'
import { SwipeAway } from './SwipeAway'

/** So many lines fill the first screen. */
const AT_ONCE = 6
/** About the height of a line, in pixels. */
const LINE = 120

export const CartLineList = observer(function CartLineList() {
  const { cart } = useModels()
  const list = useRef<HTMLUListElement>(null)
  const count = useNearby({
    all: cart.lines.length,
    first: AT_ONCE,
    end: () => ({ last: list.current?.lastElementChild, scroller: list.current?.closest('[data-scroller]') }),
    // However many there are: some go straight to the sum below them.
    ahead: '0px 0px 100000px',
  })
  const lines = cart.lines.slice(0, count)
  return (
    <ul
      ref={list}
      className={styles.lines}
      // The place of those that are still to be made.
      style={{ paddingBlockEnd: (cart.lines.length - lines.length) * LINE }}
    >
      {lines.map((line, i) => (
        <MadeAhead key={line.key} value={i >= AT_ONCE}>
          <Line line={line} />
        </MadeAhead>
      ))}
    </ul>
  )
})

const Line = observer(function Line({ line }: { line: CartLine }) {
  const { cart, recent } = useModels()
  const entry = useRef<HTMLLIElement>(null)
  const change = (quantity: number) => {
    const refusal = cart.updateQuantity(line.key, quantity)
    if (refusal) showSnackBar(refusal)
  }
  const remove = () => {
    closeGap(entry.current)
    const undo = cart.removeItemFromCart(line.key)
    showSnackBar(line.product.name, { duration: 6000, action: { label: S.undo, onClick: undo } })
  }
  return (
    <SwipeAway ref={entry} className={styles.line} onRemove={remove}>
      <ShoppingCartRow
        line={line}
        onOpen={() => openProduct(line.product, recent)}
        onChangeQuantity={change}
        onRemove={remove}
      />
    </SwipeAway>
  )
})
