import { smartChatContacts } from '@/common/config'
import { clickToChatHost, type ContactIcon, type ContactLink } from '@/common/config/contactLinks'
import { S } from '@/messages/S'
import type { AppModel } from '@/models/AppModel'
import { VendeloNavigate } from '@/routes'
import type { IconName } from '@/kit/featherIcons'
import { launch } from '@/kit/launch'
import { openWebPage } from '@/widgets/webPage/openWebPage'
import { hasChat } from './chatWith'

interface Look {
  readonly name: () => string
  readonly icon: IconName
  /** Drawn inside `icon`. */
  readonly inner?: IconName
}

export const looks: Readonly<Record<ContactIcon, Look>> = {
  whatsapp: { name: () => 'WhatsApp', icon: 'message_circle', inner: 'phone' },
  phone: { name: () => S.phone, icon: 'phone' },
  sms: { name: () => 'SMS', icon: 'message_square' },
  chat: { name: () => S.message, icon: 'send' },
  messenger: { name: () => 'Messenger', icon: 'message_circle', inner: 'zap' },
  email: { name: () => S.email, icon: 'mail' },
}

const chatInApp = 'firebase'

/** The contacts of `smartChatContacts`: the chat inside the app where it works, and otherwise the e-mail address. */
export function contacts(app: Pick<AppModel, 'lacksPlugin'>): ContactLink[] {
  const hidden: ContactIcon = hasChat(app) ? 'email' : 'chat'
  return smartChatContacts.filter(({ iconData }) => iconData !== hidden)
}

/** Other apps open on their own, and web pages inside this one. */
export async function openContact({ app, iconData }: ContactLink): Promise<void> {
  if (app === chatInApp) return void VendeloNavigate.pushNamed('/chat')
  const isWebPage = app.startsWith('http') && !app.includes(clickToChatHost)
  if (isWebPage) return openWebPage(app, looks[iconData].name())
  await launch(app)
}
