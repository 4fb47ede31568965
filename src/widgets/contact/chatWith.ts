import { advancedSettings } from '@/common/config'
import type { AppModel } from '@/models/AppModel'
import { VendeloNavigate } from '@/routes'

interface Person {
  name: string
  email?: string | undefined
}

/** Nobody chats without an account. */
export const hasChat = ({ lacksPlugin }: Pick<AppModel, 'lacksPlugin'>): boolean =>
  advancedSettings.EnableFirebase && !lacksPlugin

/** What opens the chat with a store; absent where there can be none: `onClick={chatWith(store, app)}`. */
export function chatWith(
  { name, email = '' }: Person,
  app: Pick<AppModel, 'lacksPlugin'>,
): (() => void) | undefined {
  const address = email.trim()
  if (!hasChat(app) || !isChatAddress(address)) return undefined
  return () => void VendeloNavigate.pushNamed('/chat', { email: address, name })
}

/** Addresses are parts of paths in the cloud. */
const isChatAddress = (written: string) => /^[^\s/@]+@[^\s/@]+$/.test(written)
