import { useLayoutEffect, useRef } from 'react'
import styles from './FittedText.module.css'

/** How much smaller than asked for the letters may get. */
const SHRINK = 10

/** A text on at most three lines, and no higher than its place: the longer it is, the smaller. */
export function FittedText({ children }: { children: string }) {
  const text = useRef<HTMLSpanElement>(null)
  useLayoutEffect(() => {
    const line = text.current
    for (let less = 1; line && line.scrollHeight > line.clientHeight && less <= SHRINK; less++)
      line.style.fontSize = `calc(1em - ${less}px)`
  }, [])
  return (
    <span ref={text} className={styles.text}>
      {children}
    </span>
  )
}
