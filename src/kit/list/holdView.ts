import { flushSync } from 'react-dom'
import { idle, shift } from '@/common/tools/idle'

/** Lists with a margin that is to go. */
const settling = new Set<Element>()

/**
 * Renders or empties an item. If that changes the height of what begins above the screen, the rest of the list keeps its
 * place on it. Browsers see to that by themselves, but Safari only from version 27 on.
 */
export function holdView(item: Element, change: () => void): void {
  const part = item.parentElement
  const list = item.closest<HTMLElement>('[data-list]')
  const scroller = item.closest('[data-scroller]')
  const isAbove = () => item.getBoundingClientRect().top < scroller!.getBoundingClientRect().top
  if (CSS.supports('overflow-anchor', 'auto') || !part || !list || !scroller || !isAbove()) return change()

  const before = part.getBoundingClientRect().height
  const top = scroller.scrollTop
  flushSync(change)
  const grown = part.getBoundingClientRect().height - before
  if (grown === 0) return
  // An iPhone that scrolls would stop if the position was set: a margin makes up for the difference until it rests.
  moveBy(list, -grown)
  // At its end, a list that was shorter for a moment has moved.
  if (grown < 0) scrollTo(scroller, top)
  if (settling.has(list)) return
  settling.add(list)
  void idle().then(() => {
    settling.delete(list)
    // Parts of a pixel stay, or they would add up.
    const owed = Math.round(marginOf(list))
    const top = scroller.scrollTop
    moveBy(list, -owed)
    scrollTo(scroller, top - owed)
  })
}

const marginOf = (list: HTMLElement) => parseFloat(list.style.marginTop) || 0
const moveBy = (list: HTMLElement, pixels: number) => (list.style.marginTop = `${marginOf(list) + pixels}px`)

const scrollTo = (scroller: Element, top: number) => shift(scroller, top - scroller.scrollTop)
