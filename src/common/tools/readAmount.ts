import { ShopError } from '@/common/http/ShopError'
import { number } from './read'

/**
 * Reads an amount that the shopper is going to pay. What can't be read is a failure, which can be tried again, and never
 * 0: the order would go through without its taxes. `absent` is what a missing field stands for, if it may be missing.
 */
export function readAmount(value: unknown, absent?: number): number {
  const amount = value === undefined ? absent : number(value)
  if (amount === undefined) throw new ShopError('broken')
  return amount
}
