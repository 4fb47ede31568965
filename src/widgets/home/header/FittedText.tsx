import { useLayoutEffect, useRef } from 'react'
import styles from './FittedText.module.css'

/** The font size is reduced by this many pixels at most. */
const MAX_REDUCTION = 10

/**
 * A text of at most three lines. Its font gets smaller until the text fits into the header. When it still doesn't
 * fit, the header gets higher.
 */
export function FittedText({ children }: { children: string }) {
  const text = useRef<HTMLSpanElement>(null)
  useLayoutEffect(() => {
    const line = text.current
    if (!line) return
    const isTooLarge = () => line.scrollHeight > line.clientHeight
    for (let less = 1; isTooLarge() && less <= MAX_REDUCTION; less++)
      line.style.fontSize = `calc(1em - ${less}px)`
    if (isTooLarge()) line.style.maxHeight = 'none'
  }, [])
  return (
    <span ref={text} className={styles.text}>
      {children}
    </span>
  )
}
