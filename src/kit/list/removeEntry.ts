import { prefersStillness } from '@/common/tools/screen'
import { S } from '@/messages/S'
import { showSnackBar } from '../notices/showSnackBar'

/**
 * Takes an entry out of its list, and offers for a while to put it back. `element` is the entry or lies in it; `remove`
 * answers how to undo it.
 */
export function removeEntry(element: Element | null, name: string, remove: () => () => void): void {
  const isByKeyboard = Boolean(element?.querySelector(':focus-visible'))
  closeGap(element?.closest('li'))
  const undo = remove()
  showSnackBar(S.removed(name), {
    duration: 6000,
    action: { label: S.undo, onClick: undo, isNext: isByKeyboard },
  })
}

/** What stands below an entry that is taken out of its list moves up, instead of jumping there. */
function closeGap(entry: HTMLElement | null | undefined): void {
  const list = entry?.parentElement
  if (!list || prefersStillness()) return
  const gap = `${entry.offsetHeight}px`
  const timing = { duration: 240, easing: 'cubic-bezier(0.22, 0.8, 0.26, 1)' }
  const next = entry.nextElementSibling
  if (next) next.animate({ marginBlockStart: [gap, '0px'] }, timing)
  else list.animate({ paddingBlockEnd: [gap, '0px'] }, timing)
}
