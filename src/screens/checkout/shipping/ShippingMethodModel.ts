import { Config, vendorSettings } from '@/common/config'
import type { OrderedCart } from '@/entities/buildOrderBody'
import { isShipped, type CartLine } from '@/entities/CartLine'
import type { Store } from '@/entities/Store'
import type { VendorShippingMethod } from '@/entities/VendorShippingMethod'
import { Services } from '@/services/Services'
import { Loaded } from '@/models/tools/Loaded'

/** How each parcel of the cart can be shipped to its address. */
export class ShippingMethodModel {
  readonly loaded = new Loaded<readonly VendorShippingMethod[]>()

  get list(): readonly VendorShippingMethod[] {
    return this.loaded.value ?? []
  }

  /** The methods of an earlier address go at once: they may neither ship there nor cost the same. */
  getShippingMethods({ cartModel }: { cartModel: OrderedCart }): Promise<void> {
    this.loaded.clear()
    return this.loaded.load(() =>
      Promise.all(
        parcelsOf(cartModel.lines).map(async ({ store, lines }) => ({
          store,
          shippingMethods: await Services.getShippingMethods({ cartModel, lines }),
        })),
      ),
    )
  }
}

interface Parcel {
  readonly store?: Store | undefined
  readonly lines: readonly CartLine[]
}

/** What is sent together. On a marketplace each store sends its own goods, and the shop those without a store. */
export function parcelsOf(lines: readonly CartLine[]): Parcel[] {
  if (!Config.isVendorType || vendorSettings.DisableVendorShipping) return [{ lines }]
  const storeOf = ({ product }: CartLine) => product.store?.id
  const ids = new Set(lines.filter(isShipped).map(storeOf))
  return [...ids].map((id) => {
    const parcel = lines.filter((line) => storeOf(line) === id)
    return { store: parcel[0]?.product.store, lines: parcel }
  })
}
