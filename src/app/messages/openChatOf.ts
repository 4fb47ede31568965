import type { PushMessage } from '@/common/push'
import { filledText } from '@/common/tools/read'
import { rootNavigator, VendeloNavigate } from '@/routes'

/** What opens the chat that a notice tells of; absent for other messages. */
export function openChatOf({ title, data }: PushMessage): (() => void) | undefined {
  const email = filledText(data['chatWith'])
  return email ? () => void VendeloNavigate.pushNamed('/chat', { email, name: title || email }) : undefined
}

/** The list of all chats shows by itself what is new. */
export function isChatListOpen(): boolean {
  return rootNavigator.pages.at(-1)?.name === '/list-chat'
}
