import { S } from '@/messages/S'
import { Address } from '@/entities/Address'
import type { User } from '@/entities/User'
import { customerAddresses } from '@/models/cart/shippingAddress'

export interface KnownAddress {
  label: string
  address: Address
}

/** What the shop knows of its customer. What an address lacks of a person, the account has. */
export async function knownAddresses(user: User): Promise<KnownAddress[]> {
  const { billing, shipping } = await customerAddresses(user)
  const known = [
    { label: S.billingAddress, address: billing },
    { label: S.shippingAddress, address: shipping },
  ]
  return known.flatMap(({ label, address }) =>
    address?.address1
      ? {
          label,
          address: new Address({
            ...address,
            firstName: address.firstName || user.firstName,
            lastName: address.lastName || user.lastName,
            email: address.email || user.email,
            // Shipping addresses mostly come without one.
            phone: address.phone || billing?.phone,
          }),
        }
      : [],
  )
}
