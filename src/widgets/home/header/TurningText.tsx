import { useRef, useState } from 'react'
import { useMoving } from '@/kit/carousel/useMoving'
import { classes } from '@/kit/classes'
import styles from './TurningText.module.css'

interface TurningTextProps {
  texts: readonly string[]
  look: 'rotate' | 'fade' | 'scale' | 'color'
}

/**
 * Shows one text after the other in the same place, each with an animation. The place has the size of the largest
 * text.
 */
export function TurningText({ texts, look }: TurningTextProps) {
  const place = useRef<HTMLSpanElement>(null)
  const moves = useMoving(place)
  const [turn, setTurn] = useState(0)
  const state = (i: number) => {
    if (i === turn % texts.length) return 'shown'
    return i === (turn - 1) % texts.length ? 'gone' : 'waiting'
  }
  return (
    <span ref={place} className={classes(styles.place, styles[look], !moves && styles.resting)}>
      {texts.map((text, i) => (
        // oxlint-disable-next-line react/no-array-index-key -- a text may come twice
        <span key={i} className={styles[state(i)]}>
          {text}
        </span>
      ))}
      {texts.length > 1 && <i key={turn} className={styles.clock} onAnimationEnd={() => setTurn(turn + 1)} />}
    </span>
  )
}
