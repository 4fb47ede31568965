import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { RoomList } from '@/models/chat/RoomList'
import { useModels } from '@/models/useModels'
import { Badge } from '@/kit/Badge'
import { usePageShown } from '@/kit/PageShown'
import { useChatUser } from './useChatUser'

/** How many messages of all chats the shopper hasn't seen, live while the page shows. */
export const UnreadMessages = observer(function UnreadMessages() {
  const { value } = useChatUser(useModels().user.user)
  return value?.email && value.isEmailVerified ? <Unread key={value.email} email={value.email} /> : null
})

const Unread = observer(function Unread({ email }: { email: string }) {
  const [rooms] = useState(() => new RoomList(email))
  const isShown = usePageShown()
  useEffect(() => (isShown ? rooms.follow() : undefined), [rooms, isShown])
  return <Badge count={rooms.unread} />
})
