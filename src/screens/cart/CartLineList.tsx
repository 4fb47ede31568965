import { observer } from 'mobx-react-lite'
import { useRef } from 'react'
import { S } from '@/messages/S'
import type { CartLine } from '@/entities/CartLine'
import { useModels } from '@/models/useModels'
import { LongList } from '@/kit/LongList'
import { showSnackBar } from '@/kit/showSnackBar'
import { openProduct } from '@/widgets/product/openProduct'
import { ShoppingCartRow } from '@/widgets/product/ShoppingCartRow'
import { closeGap } from './closeGap'
import { SwipeAway } from './SwipeAway'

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
  const { cart, recent } = useModels()
  const entry = useRef<HTMLDivElement>(null)
  const change = (quantity: number) => {
    const refusal = cart.updateQuantity(line.key, quantity)
    if (refusal) showSnackBar(refusal)
  }
  const remove = () => {
    closeGap(entry.current?.closest('li'))
    const undo = cart.removeItemFromCart(line.key)
    showSnackBar(line.product.name, { duration: 6000, action: { label: S.undo, onClick: undo } })
  }
  return (
    <SwipeAway ref={entry} onRemove={remove}>
      <ShoppingCartRow
        line={line}
        onOpen={() => openProduct(line.product, recent)}
        onChangeQuantity={change}
        onRemove={remove}
      />
    </SwipeAway>
  )
})
