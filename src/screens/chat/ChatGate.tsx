import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { S } from '@/messages/S'
import type { ChatPerson } from '@/entities/ChatRoom'
import { useModels } from '@/models/useModels'
import { LoadedView } from '@/kit/loading/LoadedView'
import { Page } from '@/kit/page/Page'
import { Spinner } from '@/kit/Spinner'
import { hasChat } from '@/widgets/contact/chatWith'
import { Gone } from '@/widgets/Gone'
import LoginScreen from '../users/LoginScreen'
import { ConfirmEmail } from './ConfirmEmail'
import { SignInAgain } from './SignInAgain'
import { useChatUser } from './useChatUser'

/** Lets only those chat whose e-mail address or phone number the cloud has confirmed: everybody can trust who writes. */
export const ChatGate = observer(function ChatGate({
  children,
}: {
  children: (me: ChatPerson) => ReactNode
}) {
  const {
    app,
    user: { user },
  } = useModels()
  const account = useChatUser(user)
  const { value } = account
  if (!hasChat(app))
    return (
      <Page title={S.conversations}>
        <Gone icon="message_circle" />
      </Page>
    )
  // The chat opens by itself once there is a user.
  if (!user) return <LoginScreen onLoggedIn={() => {}} />
  if (value?.address) return children({ email: value.address, name: user.name || value.address })
  return (
    <Page title={S.conversations} padded narrow>
      <LoadedView of={account} placeholder={<Spinner />} gone={<SignInAgain email={user.email} />}>
        {({ email }) =>
          email ? <ConfirmEmail email={email} account={account} /> : <SignInAgain email={user.email} />
        }
      </LoadedView>
    </Page>
  )
})
