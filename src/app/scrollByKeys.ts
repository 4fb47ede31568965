const scrollKeys = new Set(['ArrowUp', 'ArrowDown', 'PageUp', 'PageDown', 'Home', 'End', ' '])

/** A page opens with the focus on its heading, mostly in a bar that stays: the keys that scroll go on to its content. */
export function scrollByKeys() {
  addEventListener('keydown', ({ key, target }) => {
    if (!scrollKeys.has(key) || !(target instanceof HTMLHeadingElement)) return
    const content = target.closest('[data-layer]')?.querySelector<HTMLElement>('[data-scroller]')
    content?.focus({ preventScroll: true })
  })
}
