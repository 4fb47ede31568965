import type { ReactNode } from 'react'
import { hideKeyboard } from '@/common/tools/screen'

interface FormProps {
  onSubmit: () => void
  children: ReactNode
  /** For a button that stands outside of it. */
  id?: string
  className?: string | undefined
}

/** Fields that are sent together. What is wrong with them, they tell themselves: see `TextField.error`. */
export function Form({ onSubmit, children, id, className }: FormProps) {
  return (
    <form
      id={id}
      noValidate
      className={className}
      onSubmit={(event) => {
        event.preventDefault()
        hideKeyboard()
        onSubmit()
      }}
    >
      {children}
    </form>
  )
}
