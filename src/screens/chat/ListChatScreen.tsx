import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { S } from '@/messages/S'
import type { ChatPerson } from '@/entities/ChatRoom'
import { RoomList } from '@/models/chat/RoomList'
import { Empty } from '@/kit/Empty'
import { PagedItems } from '@/kit/list/PagedItems'
import { Page } from '@/kit/page/Page'
import { ChatGate } from './ChatGate'
import { ChatItem } from './ChatItem'

export default function ListChatScreen() {
  return <ChatGate>{(me) => <Conversations me={me} />}</ChatGate>
}

/** All chats of one person, live, the latest first. */
export const Conversations = observer(function Conversations({ me }: { me: ChatPerson }) {
  const [rooms] = useState(() => new RoomList(me.email))
  useEffect(() => rooms.follow(), [rooms])
  return (
    <Page title={S.conversations} grey padded narrow>
      <PagedItems
        list={rooms}
        layout="card"
        empty={<Empty icon="message_circle" title={S.noConversations} text={S.conversationsShowHere} />}
      >
        {(room) => <ChatItem room={room} me={me} />}
      </PagedItems>
    </Page>
  )
})
