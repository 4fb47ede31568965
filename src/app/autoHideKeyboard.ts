import { hideKeyboard } from '@/common/tools/screen'

/** A tap beside a field closes the keyboard. Some phones do so by themselves, others never. */
export function autoHideKeyboard() {
  // A finger that scrolls ends in "pointercancel".
  addEventListener('pointerup', ({ target }) => {
    const isTyping = document.activeElement?.matches('input, textarea')
    if (isTyping && target instanceof Element && !target.closest('input, textarea, label, button, a'))
      hideKeyboard()
  })
}
