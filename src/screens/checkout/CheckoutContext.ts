import { createContext, useContext } from 'react'
import type { CheckoutModel } from './CheckoutModel'

export const CheckoutContext = createContext<CheckoutModel | undefined>(undefined)

/** The visit that this view is part of. */
export function useCheckout(): CheckoutModel {
  const checkout = useContext(CheckoutContext)
  if (!checkout) throw new Error('No checkout around this view')
  return checkout
}
