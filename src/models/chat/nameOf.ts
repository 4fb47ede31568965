import { chatAdminEmail, shopName } from '@/common/config'
import type { ChatPerson } from '@/entities/ChatRoom'

/** What somebody is called in chats. The shop has its own name, and whoever borrows that shows by their address. */
export function nameOf({ email, name }: ChatPerson): string {
  if (email === chatAdminEmail.toLowerCase()) return shopName
  return !name || letters(name).includes(letters(shopName)) ? email : name
}

const letters = (text: string) =>
  text
    .normalize('NFKD')
    .replace(/[^\p{L}\p{N}]/gu, '')
    .toLowerCase()
