import type { ReactNode } from 'react'
import { flushSync } from 'react-dom'
import { hideKeyboard } from '@/common/tools/screen'

interface FormProps {
  onSubmit: () => void
  children: ReactNode
  /** For a button that stands outside of it. */
  id?: string
  className?: string | undefined
}

/**
 * Fields that are sent together. What is wrong with them, they tell themselves: see `TextField.error`. The shopper is
 * led to the first of these.
 */
export function Form({ onSubmit, children, id, className }: FormProps) {
  return (
    <form
      id={id}
      noValidate
      className={className}
      onSubmit={(event) => {
        event.preventDefault()
        // While its button is busy there is none to send it, but the "Enter" of an only field still would.
        if (event.nativeEvent.submitter === null) return
        flushSync(onSubmit)
        // At once, or some phones would keep their keyboard closed.
        const wrong = event.currentTarget.querySelector<HTMLElement>('[aria-invalid], [data-invalid]')
        if (wrong) wrong.focus()
        else hideKeyboard()
      }}
    >
      {children}
    </form>
  )
}
