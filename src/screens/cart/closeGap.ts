/** What stands below an entry that is taken out of its list moves up, instead of jumping there. */
export function closeGap(entry: HTMLElement | null | undefined): void {
  const list = entry?.parentElement
  if (!list || matchMedia('(prefers-reduced-motion: reduce)').matches) return
  const gap = `${entry.offsetHeight}px`
  const timing = { duration: 240, easing: 'cubic-bezier(0.22, 0.8, 0.26, 1)' }
  const next = entry.nextElementSibling
  if (next) next.animate({ marginBlockStart: [gap, '0px'] }, timing)
  else list.animate({ paddingBlockEnd: [gap, '0px'] }, timing)
}
