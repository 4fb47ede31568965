import { clickToChatHost, messengerHost } from '@/common/config'
import type { Store } from '@/entities/Store'
import type { Contact } from '@/widgets/contact/contacts'

/** The ways to reach a store, for the contact menu. */
export function storeContacts({ phone, socials: { facebook } }: Store): Contact[] {
  const contacts: Contact[] = []
  if (phone)
    contacts.push(
      { app: `https://${clickToChatHost}/${phone.replace(/\D/g, '')}`, iconData: 'whatsapp' },
      { app: `tel:${phone}`, iconData: 'phone' },
      { app: `sms://${phone}`, iconData: 'sms' },
    )
  if (facebook) {
    const page = facebook.includes('http') ? facebook : `https://${messengerHost}/${facebook}`
    contacts.push({ app: page, iconData: 'messenger' })
  }
  return contacts
}
