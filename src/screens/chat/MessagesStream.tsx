import { observer } from 'mobx-react-lite'
import { useEffect, useLayoutEffect, useRef, useState } from 'react'
import { S } from '@/messages/S'
import type { Conversation } from '@/models/chat/Conversation'
import { IconButton } from '@/kit/IconButton'
import { MessageBubble } from './MessageBubble'
import styles from './MessagesStream.module.css'
import { OlderMessages } from './OlderMessages'
import { UnsentMessage } from './UnsentMessage'

/** The shopper reads older messages once the latest ones are this far away, in pixels. */
const SCROLLED_AWAY = 60

/** The messages, the latest at the bottom. It counts its scroll position from there, so older ones move nothing. */
export const MessagesStream = observer(function MessagesStream({
  conversation,
}: {
  conversation: Conversation
}) {
  const { messages, waiting, chat, partner } = conversation
  const items = messages?.items ?? []
  const scroller = useRef<HTMLDivElement>(null)
  const end = useRef<HTMLDivElement>(null)
  const [isAway, setAway] = useState(false)
  const latest = waiting.at(-1) ?? items.at(-1)
  const isOwn = waiting.length > 0 || items.at(-1)?.sender === chat.me.email

  // What is being read stays where it is while others write below it.
  const last = useRef<Element>(null)
  useLayoutEffect(() => {
    const [list, before] = [scroller.current, last.current]
    if (
      list &&
      end.current &&
      before instanceof HTMLElement &&
      before.isConnected &&
      list.scrollTop < -SCROLLED_AWAY
    ) {
      list.scrollTop -= end.current.offsetTop - before.offsetTop - before.offsetHeight
    }
    last.current = end.current?.previousElementSibling ?? null
  }, [latest?.id])
  // A new message of the shopper's own scrolls into view.
  useEffect(() => {
    if (isOwn) scroller.current?.scrollTo({ top: 0 })
  }, [latest?.id, isOwn])

  return (
    <div className={styles.place}>
      <div
        ref={scroller}
        className={styles.scroller}
        data-scroller
        tabIndex={-1}
        onScroll={({ currentTarget }) => setAway(currentTarget.scrollTop < -SCROLLED_AWAY)}
      >
        <div className={styles.messages} role="log">
          {messages && <OlderMessages key={messages.room} messages={messages} />}
          {items.map((message, i) => (
            <MessageBubble
              key={message.id}
              message={message}
              before={items[i - 1]}
              partner={message.sender === chat.me.email ? undefined : partner}
            />
          ))}
          {waiting.map((message, i) => (
            <UnsentMessage
              key={message.id}
              message={message}
              isFirst={i === 0 && items.at(-1)?.sender !== chat.me.email}
              conversation={conversation}
            />
          ))}
          <div ref={end} />
        </div>
      </div>
      {isAway && (
        <IconButton
          icon="arrow_down"
          label={S.latestMessages}
          look="floating"
          className={styles.latest}
          onClick={() => scroller.current?.scrollTo({ top: 0, behavior: 'smooth' })}
        />
      )}
    </div>
  )
})
