import { idle } from '@/common/tools/idle'

/**
 * Lets keyboards and screen readers go on from the first of these elements that can have the focus: a new page, the next
 * step. Who is on something else already stays there. A field isn't gone back to, since phones would bring up their
 * keyboard.
 */
export async function offerFocus(find: () => readonly (Element | null | undefined)[]): Promise<void> {
  await idle()
  for (const element of find()) {
    const { activeElement } = document
    // While a new page still grows, the button that opened it has the focus, below it.
    const isFree =
      activeElement === document.body || activeElement?.matches('[data-scroller], [data-covered] *')
    if (!isFree) return
    if (element instanceof HTMLElement && !element.matches('input, textarea'))
      element.focus({ preventScroll: true })
  }
}

/** What the shopper was on has gone with what has closed: the page's name is where to go on. */
export function resumePage(): void {
  void offerFocus(() => [findShown('h1')])
}

/** The first element with this selector on the page that shows. */
export function findShown(selector: string, view: ParentNode = document): HTMLElement | undefined {
  return [...view.querySelectorAll<HTMLElement>(selector)].find(
    (element) => !element.closest('[data-covered]'),
  )
}
