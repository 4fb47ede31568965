import { advancedSettings } from '@/common/config'
import { VendeloNavigate } from '@/routes'

interface Person {
  name: string
  email?: string | undefined
}

/** What opens the chat with a store; absent where there can be none: `onClick={chatWith(store)}`. */
export function chatWith({ name, email = '' }: Person): (() => void) | undefined {
  const address = email.trim()
  if (!advancedSettings.EnableFirebase || !isChatAddress(address)) return undefined
  return () => void VendeloNavigate.pushNamed('/chat', { email: address, name })
}

/** Addresses are parts of paths in the cloud. */
const isChatAddress = (written: string) => /^[^\s/@]+@[^\s/@]+$/.test(written)
