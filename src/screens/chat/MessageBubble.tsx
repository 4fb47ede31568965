import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import type { ChatMessage } from '@/entities/ChatMessage'
import type { ChatPerson } from '@/entities/ChatRoom'
import { classes } from '@/kit/classes'
import { showImageGallery } from '@/kit/gallery/showImageGallery'
import { Picture } from '@/kit/Picture'
import { ChatAvatar } from './ChatAvatar'
import { formatChatTime } from './formatChatTime'
import { LinkedText } from './LinkedText'
import styles from './MessageBubble.module.css'

interface MessageBubbleProps {
  message: ChatMessage
  /** The message above it. */
  before: ChatMessage | undefined
  /** Whoever wrote it; absent for the shopper's own. */
  partner: ChatPerson | undefined
}

/** A message, the shopper's own at the end of the line. Messages of the same minute share the time above them. */
export const MessageBubble = observer(function MessageBubble({
  message,
  before,
  partner,
}: MessageBubbleProps) {
  const { sender, text, image, time } = message
  const label = formatChatTime(time)
  const isFirst = before?.sender !== sender || formatChatTime(before.time) !== label
  return (
    <div className={classes(styles.message, partner ? styles.theirs : styles.own, isFirst && styles.first)}>
      {partner && (
        <span className={styles.avatar}>
          {isFirst && <ChatAvatar person={partner} size={32} serviceSize={60} />}
        </span>
      )}
      <div className={styles.column}>
        {isFirst && <time className={styles.time}>{label}</time>}
        {image ? (
          <button
            type="button"
            className={styles.picture}
            aria-label={S.imageGallery}
            onClick={() => void showImageGallery([image], { name: S.imageGallery })}
          >
            <Picture src={image} alt="" width={200} height={200} />
          </button>
        ) : (
          <p className={styles.bubble}>
            <LinkedText text={text} />
          </p>
        )}
      </div>
    </div>
  )
})
