import { rootNavigator } from '@/routes'

/** The cart rises over the page; ends when it is closed. */
export function openCart(): Promise<unknown> {
  return rootNavigator.pushNamed('/cart', { isModal: true }, { style: 'dialog' })
}
