import { useLayoutEffect, useRef, type ReactNode } from 'react'
import { land } from './pictureFlight'
import styles from './SharedPicture.module.css'

interface Props {
  /** The same for both ends. A card takes `useId()` and hands it to its page as the argument `picture`. */
  name: string | undefined
  /** One element, with the picture in it. */
  children: ReactNode
}

/** A picture that two pages share: it flies from one to the other. */
export function SharedPicture({ name, children }: Props) {
  const place = useRef<HTMLSpanElement>(null)
  // For pages whose code loads late: the picture flies once its place is there.
  useLayoutEffect(() => land(place.current), [])
  return (
    <span ref={place} className={styles.place} data-picture={name}>
      {children}
    </span>
  )
}
