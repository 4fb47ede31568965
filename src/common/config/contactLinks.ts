export const clickToChatHost = 'wa.me'
const messengerHost = 'm.me'

export type ContactIcon = 'whatsapp' | 'phone' | 'sms' | 'chat' | 'messenger' | 'email'

/** A way to reach the shop or a store, for the contact menu. */
export interface ContactLink {
  /** The address that a tap opens. */
  app: string
  iconData: ContactIcon
}

export function phoneLinks(phone: string | undefined): ContactLink[] {
  if (!phone) return []
  return [
    { app: `https://${clickToChatHost}/${phone.replace(/\D/g, '')}`, iconData: 'whatsapp' },
    { app: `tel:${phone}`, iconData: 'phone' },
    { app: `sms://${phone}`, iconData: 'sms' },
  ]
}

/** `page` is a name or a whole address. */
export function messengerLinks(page: string | undefined): ContactLink[] {
  if (!page) return []
  return [{ app: page.includes('http') ? page : `https://${messengerHost}/${page}`, iconData: 'messenger' }]
}

export function emailLinks(email: string | undefined): ContactLink[] {
  return email ? [{ app: `mailto:${email}`, iconData: 'email' }] : []
}
