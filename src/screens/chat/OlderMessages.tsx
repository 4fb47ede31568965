import { observer } from 'mobx-react-lite'
import { useRef } from 'react'
import { S } from '@/messages/S'
import type { MessageList } from '@/models/chat/MessageList'
import { Button } from '@/kit/Button'
import { useNear } from '@/kit/list/useNear'
import { useOnline } from '@/kit/loading/useOnline'
import { Spinner } from '@/kit/Spinner'
import styles from './OlderMessages.module.css'

/** Loads what was written before, when the shopper comes near the top. */
export const OlderMessages = observer(function OlderMessages({ messages }: { messages: MessageList }) {
  const top = useRef<HTMLDivElement>(null)
  const failed = messages.error !== undefined
  const more = () => void messages.loadOlder()
  useOnline(() => failed && more())
  useNear(top, more, { when: !messages.isLoading && !messages.isEnded && !failed, margin: '600px' })

  if (messages.isEnded) return null
  return (
    <div ref={top} className={styles.top}>
      {failed ? (
        <Button size="s" look="soft" icon="refresh_cw" onClick={more}>
          {S.loadFail}
        </Button>
      ) : (
        <Spinner size={24} />
      )}
    </div>
  )
})
