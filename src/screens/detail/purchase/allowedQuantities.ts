import { cartLimits } from '@/common/config'

/** The quantities that the cart would accept now, `refuse` being its answer to each. */
export function allowedQuantities(refuse: (quantity: number) => string | undefined): readonly number[] {
  const all = Array.from({ length: cartLimits.maxAllowQuantity }, (_, index) => index + 1)
  return all.filter((quantity) => !refuse(quantity))
}
