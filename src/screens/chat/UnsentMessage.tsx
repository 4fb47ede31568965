import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import type { Conversation, Outgoing } from '@/models/chat/Conversation'
import { Button } from '@/kit/Button'
import { classes } from '@/kit/classes'
import styles from './MessageBubble.module.css'

interface UnsentMessageProps {
  message: Outgoing
  /** The message above it is the partner's. */
  isFirst: boolean
  conversation: Conversation
}

/** A message on its way, or one that didn't get there and can be sent again. */
export const UnsentMessage = observer(function UnsentMessage({
  message,
  isFirst,
  conversation,
}: UnsentMessageProps) {
  const { text, state, error } = message
  return (
    <div
      className={classes(styles.message, styles.own, isFirst && styles.first)}
      aria-busy={state === 'sending'}
    >
      <div className={styles.column}>
        <p className={classes(styles.bubble, state !== 'sent' && styles.unsent)}>{text}</p>
        {state === 'failed' && (
          <div className={styles.failed} role="alert">
            {S.notSent(error ?? '')}
            <Button size="s" look="plain" onClick={() => conversation.sendAgain(message)}>
              {S.sendAgain}
            </Button>
            <Button size="s" look="plain" onClick={() => conversation.remove(message)}>
              {S.remove}
            </Button>
          </div>
        )}
      </div>
    </div>
  )
})
