import { avatarServiceUrl } from '@/common/config'
import { joinAddress } from '@/common/http/address'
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
  const path = `avatars/${serviceSize}/${encodeURIComponent(person.email)}.png`
  return (
    <Avatar src={avatarServiceUrl && joinAddress(avatarServiceUrl, path)} name={nameOf(person)} size={size} />
  )
}
