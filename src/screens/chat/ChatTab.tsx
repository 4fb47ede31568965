import { chatAdminEmail } from '@/common/config'
import { useAddress, type Routes } from '@/routes'
import { ChatGate } from './ChatGate'
import { ChatScreen } from './ChatScreen'
import { Conversations } from './ListChatScreen'

/** The chat with one person. Without an address it is the shop's; whoever answers for the shop gets all their chats. */
export default function ChatTab({ email = chatAdminEmail, name = email }: Routes['/chat']) {
  const partner = email.toLowerCase()
  // A chat with anybody else gets the address of the list: the partner's e-mail address would stand in the
  // browser's history and in logs.
  useAddress(email === chatAdminEmail ? '/chat' : '/list-chat', {})
  return (
    <ChatGate>
      {(me) =>
        !partner || partner === me.email ? (
          <Conversations me={me} />
        ) : (
          <ChatScreen senderUser={me} receiverEmail={partner} receiverName={name} />
        )
      }
    </ChatGate>
  )
}
