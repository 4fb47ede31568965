import type { CartLine } from './CartLine'

type Choice = Pick<CartLine, 'product' | 'addons'> & {
  readonly variation?: CartLine['variation'] | undefined
}

/** Whether the number of the product, or of its variation, says it all: there are no extras, and no "any size". */
export function isPlainChoice({ product, variation, addons }: Choice): boolean {
  if (addons.length > 0 || product.addOns.some(({ required }) => required)) return false
  const fixed = variation?.attributes.map(({ name }) => name)
  return !fixed || product.attributes.every(({ name }) => fixed.includes(name))
}
