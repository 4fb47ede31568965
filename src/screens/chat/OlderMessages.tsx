import { observer } from 'mobx-react-lite'
import { useEffect, useRef } from 'react'
import { S } from '@/messages/S'
import type { MessageList } from '@/models/chat/MessageList'
import { Button } from '@/kit/Button'
import { Spinner } from '@/kit/Spinner'
import { useOnline } from '@/kit/useOnline'
import styles from './OlderMessages.module.css'

/** Loads what was written before, when the shopper comes near the top. */
export const OlderMessages = observer(function OlderMessages({ messages }: { messages: MessageList }) {
  const top = useRef<HTMLDivElement>(null)
  const failed = messages.error !== undefined
  const waits = !messages.isLoading && !messages.isEnded && !failed
  const more = () => void messages.loadOlder()
  useOnline(() => failed && more())

  useEffect(() => {
    if (!top.current || !waits) return
    const observer = new IntersectionObserver(
      (entries) => entries.at(-1)?.isIntersecting && void messages.loadOlder(),
      { root: top.current.closest('[data-scroller]'), rootMargin: '600px' },
    )
    observer.observe(top.current)
    return () => observer.disconnect()
  }, [waits, messages])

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
