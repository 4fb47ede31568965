import { avatarServiceUrl } from './config'
import { joinAddress } from './http/address'

/** The picture that the shop's avatar service has for a name or an e-mail address, in one of its sizes; empty without one. */
export function avatarAddress(person: string, size: 5 | 60 | 100): string {
  return (
    avatarServiceUrl && joinAddress(avatarServiceUrl, `avatars/${size}/${encodeURIComponent(person)}.png`)
  )
}
