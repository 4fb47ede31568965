import { localStorageKeys, paymentSettings } from '@/common/config'
import { openStorage } from '@/common/storage'
import { isRecord, record } from '@/common/tools/read'
import { Address } from '@/entities/Address'
import type { User } from '@/entities/User'
import { Services } from '@/services/Services'

const vendelo = openStorage('vendelo')

/** Where the last order went, or else what the shop knows of the customer. */
async function load(user: User | undefined): Promise<Address | undefined> {
  const stored = await vendelo.get(localStorageKeys.shippingAddress)
  if (isRecord(stored)) return Address.fromJson(stored)
  if (!user) return undefined
  const { billing, shipping } = await customerAddresses(user)
  // Parcels may go elsewhere than the bill, which alone has a phone number.
  const place = shipping?.address1 ? shipping : billing
  const { DefaultCountryISOCode, DefaultStateISOCode } = paymentSettings
  const country = place?.country?.trim() || DefaultCountryISOCode
  return new Address({
    ...place,
    firstName: place?.firstName || user.firstName,
    lastName: place?.lastName || user.lastName,
    email: billing?.email || user.email,
    phone: place?.phone || billing?.phone,
    // The state of another country would send the order astray.
    state: place?.state || (country === DefaultCountryISOCode ? DefaultStateISOCode : undefined),
    country,
  })
}

/** The addresses that the customer has in the shop. Not every sign-in brings them along. */
export async function customerAddresses(user: User): Promise<Pick<User, 'billing' | 'shipping'>> {
  if (user.billing || user.shipping) return user
  const customer = record(await Services.getCustomerInfo(user))
  return { billing: Address.fromJson(customer.billing), shipping: Address.fromJson(customer.shipping) }
}

function keep(address: Address): void {
  void vendelo.set(localStorageKeys.shippingAddress, address.toJson())
}

export const shippingAddress = { load, keep }
