import type { User } from '@/entities/User'
import { rootNavigator, useClosePage, type Routes } from '@/routes'
import { greet } from '@/widgets/greet'

/** Where a shopper goes from the page that signed them in. What follows them there hangs on the user itself. */
export function useWelcome({ fromCart, onLoggedIn }: Routes['/login'] = {}) {
  const closePage = useClosePage()
  return (signedIn: User) => {
    if (onLoggedIn) {
      onLoggedIn()
      return
    }
    // The app may have started with this page, when it requires a login; then there is none to go back to.
    if (rootNavigator.pages[0]?.name === '/dashboard') closePage(signedIn)
    else rootNavigator.reset('/dashboard', {}, { style: 'fade' })
    if (!fromCart) greet(signedIn)
  }
}
