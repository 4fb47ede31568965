import type { ReactNode } from 'react'
import { flushSync } from 'react-dom'
import { afterFrame } from '@/common/tools/afterFrame'
import { hideKeyboard } from '@/common/tools/screen'
import { noticeBoard } from '../notices/noticeBoard'

interface FormProps {
  /** What it returns may mark a field as wrong, too, when the shop refuses it. */
  onSubmit: () => void | Promise<void>
  children: ReactNode
  /** For a button that stands outside of it. */
  id?: string
  /** That of `useForm`, if it has one. */
  name?: string | undefined
  className?: string | undefined
}

/**
 * Fields that are sent together; `useForm` checks and sends them. Each field shows what is wrong with it, and the
 * first of these gets the focus.
 */
export function Form({ onSubmit, children, id, name, className }: FormProps) {
  return (
    <form
      id={id}
      name={name}
      noValidate
      className={className}
      onSubmit={(event) => {
        event.preventDefault()
        // "Enter" in a form's only field submits it even while the button is busy, then without a submitter.
        if (event.nativeEvent.submitter === null) return
        const form = event.currentTarget
        // Synchronously: some phones open the keyboard only for a focus that is set within the tap.
        const sending = flushSync(onSubmit)
        if (focusWrongField(form)) return
        hideKeyboard()
        const { submitter } = event.nativeEvent
        void sending?.then(() =>
          afterFrame(() => {
            // Unless the shopper has gone to another field meanwhile.
            const isFree = [document.body, submitter].includes(document.activeElement as HTMLElement)
            if (isFree && !focusWrongField(form)) submitter?.focus({ preventScroll: true })
          }),
        )
      }}
    >
      {children}
    </form>
  )
}

/** Focuses the first field with an error. Returns whether there is one. */
function focusWrongField(form: HTMLFormElement): boolean {
  const field = form.querySelector<HTMLElement>('[aria-invalid], [data-invalid]')
  // Screen readers say what is wrong with a field only when they come to it.
  if (field && field === document.activeElement) tellErrorOf(field)
  field?.focus()
  return field !== null
}

function tellErrorOf(field: HTMLElement) {
  const error = document.getElementById(field.getAttribute('aria-describedby') ?? '')?.textContent
  if (error) noticeBoard.tell(error)
}
