import { records, text } from '../../../server/http/read.ts'
import { Refusal } from '../../../server/http/Refusal.ts'
import type { AddOnGroup, Product, Variation } from '../../content/index.ts'
import { cents, decimal, type Cents } from '../money.ts'
import type { Shop } from '../Shop.ts'

/** What was chosen, as an order keeps it: `pa_color: red`, which reads "Color: Red". */
export interface Choice {
  key: string
  value: string
  label: string
  reading: string
}

/** The choices that came with a line. Each must be used up by an option or add-on of the product. */
export class SentChoices {
  #left: { key: string; value: string }[]

  constructor(sent: unknown) {
    this.#left = records(sent).map((entry) => ({ key: text(entry['key']), value: text(entry['value']) }))
  }

  take(belongs: (key: string) => boolean): string[] {
    const taken = this.#left.filter(({ key }) => belongs(key))
    this.#left = this.#left.filter(({ key }) => !belongs(key))
    return taken.map(({ value }) => value)
  }

  refuseTheRest(): void {
    const [unknown] = this.#left
    if (unknown) throw invalid(unknown.key)
  }
}

/** The options that make the variation, and the chosen ones where it fits any. */
export function readOptions(shop: Shop, product: Product, variation: Variation, sent: SentChoices): Choice[] {
  return product.attributes
    .filter((attribute) => attribute.variation)
    .map(({ attribute: slug, terms }) => {
      const attribute = shop.index.attributes.get(slug)
      const label = attribute?.name ?? slug
      const [chosen] = sent.take((key) => key === `attribute_${slug}`)
      const value = variation.options[slug] ?? chosen
      if (!value) throw missing(label)
      if (!terms.includes(value) || (chosen && chosen !== value)) throw invalid(label)
      const reading = attribute?.terms.find((term) => term.slug === value)?.name ?? value
      return { key: slug, value, label, reading }
    })
}

export function readAddOns(
  shop: Shop,
  product: Product,
  { sent, price, quantity }: { sent: SentChoices; price: Cents; quantity: number },
): { choice: Choice; worth: Cents }[] {
  return product.addOns.flatMap((group) => {
    const chosen = sent.take((key) => key === group.name || key.startsWith(`${group.name} (`))
    if (group.required && chosen.length === 0) throw missing(`"${group.name}"`)
    if (chosen.length > (group.type === 'multiple_choice' ? 1 : group.options.length))
      throw invalid(group.name)
    return chosen.map((value) => {
      const own = priceOf(group, value, price)
      const key = own ? `${group.name} (${decimal(own)} ${shop.catalogue.shop.currency})` : group.name
      const worth = group.priceType === 'flat_fee' ? own : own * quantity
      return { choice: { key, value, label: key, reading: value }, worth }
    })
  })
}

function priceOf(group: AddOnGroup, value: string, price: Cents): Cents {
  if (group.type === 'custom_textarea') {
    if (value === '') throw invalid(group.name)
    return 0
  }
  const option = group.options.find(({ label }) => label === value)
  if (!option) throw invalid(group.name)
  return group.priceType === 'percentage_based' ? (price * option.price) / 100 : cents(option.price)
}

function missing(label: string): Refusal {
  return new Refusal(400, 'woocommerce_rest_missing_option', `${label} is a required field`)
}

function invalid(label: string): Refusal {
  return new Refusal(400, 'woocommerce_rest_invalid_option', `Invalid value posted for ${label}`)
}
