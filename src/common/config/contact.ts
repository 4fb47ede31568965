import { type ContactLink, emailLinks, messengerLinks, phoneLinks } from './contactLinks'
import { shop } from './shop'

interface SmartChatSettings {
  /** The floating contact menu of product and store pages. */
  EnableSmartChat: boolean
}

export const smartChatSettings: Readonly<SmartChatSettings> = { EnableSmartChat: false }

/** What the contact menu offers. "firebase" is the chat inside the app. */
export const smartChatContacts: readonly ContactLink[] = [
  ...phoneLinks(shop.phone),
  { app: 'firebase', iconData: 'chat' },
  ...messengerLinks(shop.messengerPage),
  ...emailLinks(shop.chatAdminEmail),
]

export const chatAdminEmail: string = shop.chatAdminEmail
/** Tells the receiver of a chat message; chats send no notice when it is empty. */
export const chatPushFunctionUrl: string = shop.chatPushUrl
/** Pictures by e-mail address; initials show when it is empty. */
export const avatarServiceUrl: string = shop.avatarUrl
