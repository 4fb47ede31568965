import type { ReactNode } from 'react'
import { hideKeyboard } from '@/common/tools/screen'

interface FormProps {
  onSubmit: () => void
  children: ReactNode
  className?: string | undefined
}

/** Fields that are sent together. What is wrong with them, they tell themselves: see `TextField.error`. */
export function Form({ onSubmit, children, className }: FormProps) {
  return (
    <form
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
