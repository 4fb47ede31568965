import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { RoomList } from '@/models/chat/RoomList'
import { useModels } from '@/models/useModels'
import { Badge } from '@/kit/Badge'
import { usePageShown } from '@/kit/page/PageShown'
import { useChatUser } from './useChatUser'

/** How many messages of all chats the shopper hasn't seen, live while the page shows. */
export const UnreadMessages = observer(function UnreadMessages(props: { className?: string | undefined }) {
  const { value } = useChatUser(useModels().user.user)
  return value?.address ? <Unread key={value.address} email={value.address} {...props} /> : null
})

const Unread = observer(function Unread({
  email,
  className,
}: {
  email: string
  className?: string | undefined
}) {
  const [rooms] = useState(() => new RoomList(email))
  const isShown = usePageShown()
  useEffect(() => (isShown ? rooms.follow() : undefined), [rooms, isShown])
  return <Badge count={rooms.unread} className={className} />
})
