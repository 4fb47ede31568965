/*
 * Stands in for the lines of a cart without products and leads the shopper to the home screen.
 */
import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import { showHome } from '@/routes'
import { Button } from '@/kit/Button'
import { Empty } from '@/kit/Empty'

export const EmptyCart = observer(function EmptyCart() {
  return (
    <Empty
      icon="shopping_bag"
      title={S.yourBagIsEmpty}
      text={S.emptyCartSubtitle}
      action={<Button onClick={showHome}>{S.startShopping}</Button>}
    />
  )
})
