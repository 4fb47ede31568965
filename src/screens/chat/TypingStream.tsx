import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import type { Conversation } from '@/models/chat/Conversation'
import { nameOf } from '@/models/chat/nameOf'
import { ChatAvatar } from './ChatAvatar'
import styles from './TypingStream.module.css'
import { useIsTyping } from './useIsTyping'

/** Says that the partner is typing. */
export const TypingStream = observer(function TypingStream({ conversation }: { conversation: Conversation }) {
  const { partner } = conversation
  const isTyping = useIsTyping(conversation.room, partner.email)
  return (
    <output>
      {isTyping && (
        <span className={styles.typing}>
          <ChatAvatar person={partner} size={20} serviceSize={5} />
          {S.isTyping(nameOf(partner))}
        </span>
      )}
    </output>
  )
})
