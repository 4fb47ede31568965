import { useState } from 'react'
import { classes } from '@/widgets/common/classes'
import styles from './TurningText.module.css'

interface TurningTextProps {
  texts: readonly string[]
  look: 'rotate' | 'fade' | 'scale' | 'color'
}

/** Texts that take turns in one place, which is as large as the largest of them. */
export function TurningText({ texts, look }: TurningTextProps) {
  const [turn, setTurn] = useState(0)
  const shown = turn % texts.length
  return (
    <span className={styles.place}>
      {texts.map((text, i) => (
        <span
          // A text that is alone comes again, too.
          key={i === shown ? `turn ${turn}` : i}
          className={classes(i === shown ? styles[look] : styles.waiting)}
          onAnimationEnd={() => setTurn(turn + 1)}
        >
          {text}
        </span>
      ))}
    </span>
  )
}
