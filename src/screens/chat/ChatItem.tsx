import { observer } from 'mobx-react-lite'
import { formatDateString } from '@/common/tools/relativeTime'
import { S } from '@/messages/S'
import { partnerOf, unreadOf, type ChatPerson, type ChatRoom } from '@/entities/ChatRoom'
import { nameOf } from '@/models/chat/nameOf'
import { useNavigator } from '@/routes'
import { Badge } from '@/kit/Badge'
import { classes } from '@/kit/classes'
import { ChatAvatar } from './ChatAvatar'
import styles from './ChatItem.module.css'
import { useIsTyping } from './useIsTyping'

interface ChatItemProps {
  room: ChatRoom
  me: ChatPerson
}

/** One chat of a list: with whom, the latest message or that they are typing, and how many are unread. */
export const ChatItem = observer(function ChatItem({ room, me }: ChatItemProps) {
  const navigator = useNavigator()
  const partner = partnerOf(room, me.email) ?? me
  const isTyping = useIsTyping(room, partner.email)
  const unread = unreadOf(room, me.email)
  const name = nameOf(partner)
  return (
    <button
      type="button"
      className={classes(styles.item, unread > 0 && styles.unread, !room.isSeenByAdmin && styles.dimmed)}
      onClick={() => void navigator.pushNamed('/chat', partner)}
    >
      <ChatAvatar person={partner} size={48} serviceSize={100} />
      <span className={styles.texts}>
        <span className={styles.row}>
          <span className={styles.name}>{name}</span>
          <time className={styles.time}>{formatDateString(room.time)}</time>
        </span>
        <span className={styles.row}>
          {isTyping ? (
            <span className={styles.typing}>{S.isTyping(name)}</span>
          ) : (
            <span className={styles.latest}>{room.latestMessage}</span>
          )}
          <Badge count={unread} />
        </span>
      </span>
    </button>
  )
})
