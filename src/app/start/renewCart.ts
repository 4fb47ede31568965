import { reaction } from 'mobx'
import type { Models } from '@/models/Models'

/** What went into the cart from the home page of the last visit may cost something else by now. */
export function renewCart({ app, cart }: Pick<Models, 'app' | 'cart'>): void {
  let before = cart.lines
  void cart.ready.then(() => (before = cart.lines))
  reaction(
    () => app.showsLastVisit,
    (isOld) => void (!isOld && cart.lines !== before && cart.refresh()),
  )
}
