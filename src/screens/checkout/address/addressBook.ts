import { openStorage } from '@/common/storage'
import { isRecord, list } from '@/common/tools/read'
import { Address } from '@/entities/Address'

const book = openStorage('address')

const read = (kept: unknown) => list(kept).filter(isRecord).map(Address.fromJson)
const write = (addresses: readonly Address[]) => addresses.map((address) => address.toJsonEncodable())

/** The addresses that the shopper keeps on the device, the newest first. */
export const addressBook = {
  load: async (): Promise<Address[]> => read(await book.get('data')),

  /** Answers false when the book has it already. */
  async save(address: Address): Promise<boolean> {
    let isNew = false
    await book.update('data', (kept) => {
      const saved = read(kept)
      isNew = !saved.some((other) => isSamePlace(other, address))
      return isNew ? write([address, ...saved]) : kept
    })
    return isNew
  },

  remove: (address: Address): Promise<void> =>
    book.update('data', (kept) => write(read(kept).filter((other) => !isSamePlace(other, address)))),
}

/** The shop may keep the apartment in the same line as the block. */
export const flatOf = ({ company, address2 }: Address) =>
  [company, address2].filter((line) => line?.trim()).join(', ')

/** Compares the places alone, not the people: the address book keeps each place once. */
export function isSamePlace(one: Address, other: Address): boolean {
  return (['city', 'address1', 'postcode', 'state'] as const).every(
    (part) => (one[part] ?? '') === (other[part] ?? ''),
  )
}
