import { observer } from 'mobx-react-lite'
import { startTransition, useEffect, useRef, useState } from 'react'
import { S } from '@/generated/S'
import type { CartLine } from '@/models/entities/CartLine'
import { useModels } from '@/models/useModels'
import { showSnackBar } from '@/widgets/common/showSnackBar'
import { openProduct } from '@/widgets/product/openProduct'
import { ShoppingCartRow } from '@/widgets/product/ShoppingCartRow'
import styles from './CartLineList.module.css'
import { closeGap } from './closeGap'
import { SwipeAway } from './SwipeAway'

const FIRST = 6

export const CartLineList = observer(function CartLineList() {
  const { cart } = useModels()
  // The first screen shows at once, however much there is below it.
  const [count, setCount] = useState(FIRST)
  useEffect(() => startTransition(() => setCount(Infinity)), [])
  return (
    <ul className={styles.lines}>
      {cart.lines.slice(0, count).map((line) => (
        <Line key={line.key} line={line} />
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
