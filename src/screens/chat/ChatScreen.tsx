import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { S } from '@/messages/S'
import type { ChatPerson } from '@/entities/ChatRoom'
import { conversationOf } from '@/models/chat/Conversation'
import { nameOf } from '@/models/chat/nameOf'
import { Empty } from '@/kit/Empty'
import { Failure } from '@/kit/loading/Failure'
import { useIsOffline } from '@/kit/loading/useIsOffline'
import { useOnline } from '@/kit/loading/useOnline'
import { noticeBoard } from '@/kit/notices/noticeBoard'
import { AppBar } from '@/kit/page/AppBar'
import { Page } from '@/kit/page/Page'
import { Spinner } from '@/kit/Spinner'
import styles from './ChatScreen.module.css'
import { MessageField } from './MessageField'
import { MessagesStream } from './MessagesStream'
import { TypingStream } from './TypingStream'
import { useIsPresent } from './useIsPresent'

interface ChatScreenProps {
  senderUser: ChatPerson
  receiverEmail: string
  receiverName: string
}

/** The chat with one person, live. */
export const ChatScreen = observer(function ChatScreen({
  senderUser,
  receiverEmail,
  receiverName,
}: ChatScreenProps) {
  const conversation = conversationOf({
    me: senderUser,
    partner: { email: receiverEmail, name: receiverName },
  })
  const isPresent = useIsPresent()
  const isOffline = useIsOffline()
  useEffect(() => conversation.follow(), [conversation])
  useEffect(() => {
    if (!isPresent) return
    conversation.setPresent(true)
    // Older notices would cover the latest messages.
    if (noticeBoard.snackBar) noticeBoard.hide(noticeBoard.snackBar)
    return () => conversation.setPresent(false)
  }, [conversation, isPresent])
  useOnline(() => conversation.error !== undefined && conversation.follow())

  const { messages, isNew, waiting, error } = conversation
  const name = nameOf(conversation.partner)
  return (
    <Page
      bar={
        <AppBar
          title={
            <>
              {name} {name !== receiverEmail && <small className={styles.email}>{receiverEmail}</small>}
            </>
          }
        />
      }
      footer={<MessageField conversation={conversation} />}
      ownScroller
    >
      {messages?.isLoaded || waiting.length > 0 ? (
        <MessagesStream conversation={conversation} />
      ) : (
        <div className={styles.middle}>
          {error !== undefined ? (
            <Failure error={error} onRetry={() => void conversation.follow()} />
          ) : isNew ? (
            <Empty icon="message_circle" title={S.writeFirstMessage} />
          ) : (
            <Spinner />
          )}
        </div>
      )}
      <TypingStream conversation={conversation} />
      {isOffline && <div className={styles.noticeRoom} />}
    </Page>
  )
})
