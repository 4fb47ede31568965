import { avatarServiceUrl } from '@/common/config'
import { joinAddress } from '@/common/http/address'
import { Avatar } from '@/kit/Avatar'

interface ChatAvatarProps {
  email: string
  /** In pixels on the screen; the service has its own sizes. */
  size: number
  serviceSize: 5 | 60 | 100
}

/** The picture that an avatar service has for an e-mail address. */
export function ChatAvatar({ email, size, serviceSize }: ChatAvatarProps) {
  const path = `avatars/${serviceSize}/${encodeURIComponent(email)}.png`
  return <Avatar src={avatarServiceUrl && joinAddress(avatarServiceUrl, path)} name={email} size={size} />
}
