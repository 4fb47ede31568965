import { useLayoutEffect, useRef } from 'react'
import styles from './FittedText.module.css'

/** How much smaller than asked for the letters may get. */
const SHRINK = 10

/** A text on at most three lines, as large as the head has room for. Where even small letters don't fit, the head grows. */
export function FittedText({ children }: { children: string }) {
  const text = useRef<HTMLSpanElement>(null)
  useLayoutEffect(() => {
    const line = text.current
    if (!line) return
    const isTooLarge = () => line.scrollHeight > line.clientHeight
    for (let less = 1; isTooLarge() && less <= SHRINK; less++) line.style.fontSize = `calc(1em - ${less}px)`
    if (isTooLarge()) line.style.maxHeight = 'none'
  }, [])
  return (
    <span ref={text} className={styles.text}>
      {children}
    </span>
  )
}
