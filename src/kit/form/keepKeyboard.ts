import type { MouseEvent } from 'react'

/** The `onMouseDown` of a button beside a field: the field keeps the focus, and the keyboard stays. */
export function keepKeyboard(event: MouseEvent): void {
  event.preventDefault()
}
