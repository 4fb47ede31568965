import { ViewTransition, type ReactNode } from 'react'

interface Props {
  /** The same for both ends. A card takes `useId()` and hands it to its page with the arguments. */
  name: string | undefined
  children: ReactNode
}

/** A picture that two pages share: it flies from one to the other. */
export function SharedPicture({ name, children }: Props) {
  if (!name) return children
  return (
    <ViewTransition name={name} share="picture" default="none">
      {children}
    </ViewTransition>
  )
}
