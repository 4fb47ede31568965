import { rootNavigator } from '@/routes'

/** Opens the cart as a modal page. Resolves when it is closed. */
export function openCart(): Promise<unknown> {
  return rootNavigator.pushNamed('/cart', { isModal: true }, { style: 'dialog' })
}
