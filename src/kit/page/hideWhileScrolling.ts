/** A finger that trembles by so many pixels doesn't turn round. */
const TREMBLE = 6

/** What floats in the corner of a page slides away while the shopper scrolls down, and comes back on the way up. */
export function hideWhileScrolling(corner: HTMLElement): () => void {
  const scroller = corner.parentElement!
  // Asked for now, it would have the browser lay out a page that is still opening.
  let turn: number | undefined
  const follow = () => {
    const { scrollTop, scrollHeight, clientHeight } = scroller
    turn ??= scrollTop
    // At both ends nothing more comes that it could cover. iPhones scroll beyond them and spring back.
    const isAtEnd = scrollTop <= 0 || scrollTop >= scrollHeight - clientHeight - 1
    if (Math.abs(scrollTop - turn) < TREMBLE && !isAtEnd) return
    corner.toggleAttribute('data-away', scrollTop > turn && !isAtEnd)
    turn = scrollTop
  }
  scroller.addEventListener('scroll', follow, { passive: true })
  return () => scroller.removeEventListener('scroll', follow)
}
