import type { ShopError } from '@/common/http/ShopError'
import { S } from '@/messages/S'
import { useNavigator } from '@/routes'
import type { IconName } from '@/kit/featherIcons'
import { useCheckout } from './CheckoutContext'

interface Remedy {
  icon: IconName
  title: string
  label: string
  go: () => void
}

/** Where the shopper can put right what the shop refuses: in the address, or else in the cart below the checkout. */
export function useRemedy(): (refusal: ShopError) => Remedy {
  const navigator = useNavigator()
  const { steps, goTo } = useCheckout()
  return ({ code = '' }) =>
    steps.includes('address') && /address|billing|shipping/.test(code)
      ? { icon: 'map_pin', title: S.address, label: S.goBackToAddress, go: () => goTo('address') }
      : { icon: 'shopping_bag', title: S.myCart, label: S.myCart, go: () => navigator.pop() }
}
