import { useEffect, useRef, useState } from 'react'
import { prefersStillness } from '@/common/tools/screen'
import { useMoving } from '@/kit/carousel/useMoving'
import { classes } from '@/kit/classes'
import styles from './TypedText.module.css'

interface TypedTextProps {
  texts: readonly string[]
  /** Milliseconds a letter. */
  speed: number
  /** How many times all texts are typed. They are repeated without end by default. */
  rounds?: number
  /** Shows a text cursor. */
  caret?: boolean
}

/** How long a text stays when all of it is typed, in milliseconds. */
const READING_TIME = 2000

/** Texts that are typed letter by letter, one after the other. */
export function TypedText({ texts, speed, rounds = Infinity, caret }: TypedTextProps) {
  const [isStill] = useState(prefersStillness)
  const place = useRef<HTMLSpanElement>(null)
  const moves = useMoving(place)
  const [{ turn, typed }, setState] = useState({ turn: 0, typed: 0 })
  const letters = [...(texts[turn % texts.length] ?? '')]
  const isWhole = isStill || typed >= letters.length
  const isLast = isWhole && turn >= texts.length * rounds - 1

  useEffect(() => {
    // A text that has begun is written to its end, also when it has to rest then.
    if (isLast || isStill || (!moves && (isWhole || turn + typed === 0))) return
    const timer = setTimeout(
      () => setState(isWhole ? { turn: turn + 1, typed: 0 } : { turn, typed: typed + 1 }),
      isWhole ? READING_TIME : speed,
    )
    return () => clearTimeout(timer)
  }, [turn, typed, isWhole, isLast, isStill, moves, speed])

  return (
    <span ref={place} className={classes(styles.text, caret && styles.caret)}>
      {letters.slice(0, isWhole ? undefined : typed)}
    </span>
  )
}
