/**
 * Once a field has been used, a tap beside it leaves an invisible caret. The browser looks for its place again after
 * every change of the page, which takes a slow phone 20 ms.
 */
export function dropCaret() {
  const drop = ({ target }: Event) => {
    const selection = getSelection()
    const isField = target instanceof Element && target.closest('input, textarea')
    if (!isField && selection?.type === 'Caret') selection.removeAllRanges()
  }
  addEventListener('click', drop, { capture: true })
}
