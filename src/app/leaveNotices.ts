import { compareShallow, reaction } from 'mobx'
import { MainTabControlDelegate, rootNavigator } from '@/routes'
import { hideNotices } from '@/kit/notices/hideNotices'

/** What is said to one page goes with it. What is said on the way to a page comes after this, and stays. */
export function leaveNotices() {
  return reaction(
    () => [rootNavigator, MainTabControlDelegate.current?.navigator].map((stack) => stack?.pages.at(-1)),
    () => hideNotices(({ ofPage }) => ofPage === true),
    { equals: compareShallow },
  )
}
