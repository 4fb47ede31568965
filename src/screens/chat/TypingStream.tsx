import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import type { Conversation } from '@/models/chat/Conversation'
import { ChatAvatar } from './ChatAvatar'
import styles from './TypingStream.module.css'
import { useIsTyping } from './useIsTyping'

interface TypingStreamProps {
  conversation: Conversation
  /** The partner's. */
  name: string
}

/** Says that the partner is typing. */
export const TypingStream = observer(function TypingStream({ conversation, name }: TypingStreamProps) {
  const { email } = conversation.chat.partner
  const isTyping = useIsTyping(conversation.room, email)
  return (
    <output>
      {isTyping && (
        <span className={styles.typing}>
          <ChatAvatar email={email} size={20} serviceSize={5} />
          {S.isTyping(name)}
        </span>
      )}
    </output>
  )
})
