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
  const billing = user.billing ?? Address.fromJson(record(await Services.getCustomerInfo(user)).billing)
  const { DefaultCountryISOCode, DefaultStateISOCode } = paymentSettings
  const country = billing.country?.trim() || DefaultCountryISOCode
  return new Address({
    ...billing,
    firstName: billing.firstName || user.firstName,
    lastName: billing.lastName || user.lastName,
    email: billing.email || user.email,
    // The state of another country would send the order astray.
    state: billing.state || (country === DefaultCountryISOCode ? DefaultStateISOCode : undefined),
    country,
  })
}

function keep(address: Address): void {
  void vendelo.set(localStorageKeys.shippingAddress, address.toJson())
}

export const shippingAddress = { load, keep }
