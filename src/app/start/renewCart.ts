import { reaction } from 'mobx'
import type { Models } from '@/models/Models'

/** What went into the cart from a home page of before may cost something else by now. */
export function renewCart({ app, cart }: Pick<Models, 'app' | 'cart'>): void {
  let before = cart.lines
  void cart.ready.then(() => (before = cart.lines))
  reaction(
    () => app.layout.known === 'before',
    (isOld) => {
      if (isOld) before = cart.lines
      else if (cart.lines !== before) void cart.refresh()
    },
  )
}
