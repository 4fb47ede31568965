import { openStorage } from '@/common/storage'
import { record, text } from '@/common/tools/read'
import { addressField, type Address } from '@/entities/Address'

interface Draft {
  /** Absent once the cart has it. */
  readonly address?: Address | undefined
  readonly notes?: string | undefined
}

const checkout = openStorage('checkout')

/** What a shopper has typed in the checkout: it outlives a closed or reloaded app. */
export const draft = {
  async load(customer: string): Promise<Draft> {
    const kept = record(await checkout.get('draft'))
    if (kept.customer !== customer) return {}
    return {
      address: addressField.read(kept.address),
      notes: text(kept.notes),
    }
  },
  keep: (customer: string, { address, notes }: Draft): void =>
    void checkout.set('draft', { customer, address: addressField.write(address), notes }),
  forget: (): void => void checkout.remove('draft'),
}
