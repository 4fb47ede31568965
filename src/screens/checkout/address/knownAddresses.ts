import { record } from '@/common/tools/read'
import { S } from '@/messages/S'
import { Address } from '@/entities/Address'
import type { User } from '@/entities/User'
import { Services } from '@/services/Services'

export interface KnownAddress {
  label: string
  address: Address
}

/** What the shop knows of its customer. What an address lacks of a person, the account has. */
export async function knownAddresses(user: User): Promise<KnownAddress[]> {
  const { billing, shipping } = user.billing || user.shipping ? user : await askShop(user)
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
          }),
        }
      : [],
  )
}

async function askShop(user: User): Promise<Pick<User, 'billing' | 'shipping'>> {
  const customer = record(await Services.getCustomerInfo(user))
  return { billing: Address.fromJson(customer.billing), shipping: Address.fromJson(customer.shipping) }
}
