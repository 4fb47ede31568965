import type { ReactNode } from 'react'
import { Button } from '@/kit/Button'
import styles from './OtherWay.module.css'

interface OtherWayProps {
  /** Stands before the button: "Don't have an account?" */
  text: string
  children: ReactNode
  onClick: () => void
}

/** Below a form, for whoever can't fill it in. */
export function OtherWay({ text, children, onClick }: OtherWayProps) {
  return (
    <p className={styles.way}>
      {text}
      <Button look="plain" onClick={onClick}>
        {children}
      </Button>
    </p>
  )
}
