import { observer } from 'mobx-react-lite'
import { S } from '@/generated/S'
import { showHome } from '@/routes'
import { Button } from '@/widgets/common/Button'
import { Empty } from '@/widgets/common/Empty'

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
