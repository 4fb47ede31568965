import { rootNavigator } from '@/routes'

/** What looks like a search field opens the search, with the keyboard. */
export function openSearch(): void {
  void rootNavigator.pushNamed('/home-search', {}, { style: 'fade' })
}
