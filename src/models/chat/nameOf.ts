import { chatAdminEmail, shopName } from '@/common/config'
import type { ChatPerson } from '@/entities/ChatRoom'

/** What somebody is called in chats. The shop has its own name, and whoever borrows that shows by their address. */
export function nameOf({ email, name }: ChatPerson): string {
  if (email === chatAdminEmail.toLowerCase()) return shopName
  const isBorrowed = letters(name).includes(letters(shopName)) || disguise.test(name)
  return !name || isBorrowed ? email : name
}

/** Letters that only look like others: a Cyrillic or Greek one beside a Latin one, or a name that is written backwards. */
const disguise =
  /\p{sc=Latin}[\p{sc=Cyrillic}\p{sc=Greek}]|[\p{sc=Cyrillic}\p{sc=Greek}]\p{sc=Latin}|\p{Bidi_Control}/u

const letters = (text: string) =>
  text
    .normalize('NFKD')
    .replace(/[^\p{L}\p{N}]/gu, '')
    .toLowerCase()
