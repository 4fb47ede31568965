import { avatarAddress } from '@/common/avatarAddress'
import type { ChatPerson } from '@/entities/ChatRoom'
import { nameOf } from '@/models/chat/nameOf'
import { Avatar } from '@/kit/Avatar'

interface ChatAvatarProps {
  person: ChatPerson
  /** In pixels on the screen; the service has its own sizes. */
  size: number
  serviceSize: 5 | 60 | 100
}

/** The picture that an avatar service has for an e-mail address. */
export function ChatAvatar({ person, size, serviceSize }: ChatAvatarProps) {
  return <Avatar src={avatarAddress(person.email, serviceSize)} name={nameOf(person)} size={size} />
}
