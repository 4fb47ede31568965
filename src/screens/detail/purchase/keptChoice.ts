/*
 * Reads back what was tapped and typed on a product's page before a reload. `choiceBefore` looks
 * it up under the name that `choiceForm` gives and rebuilds each part; with nothing kept, there
 * are no taps, no add-ons and a quantity of 1.
 */
import { list, number, record, text, texts } from '@/common/tools/read'
import { typedBefore } from '@/common/typedText'
import { AddonsOption } from '@/entities/AddonsOption'
import type { SelectedOptions } from './addons'

/** What was tapped and typed on the page of a product. */
export interface KeptChoice {
  /**
   * In the order of tapping, as each tap is applied to the result of those before it.
   */
  taps: readonly (readonly [name: string, option: string])[]
  selectedOptions: SelectedOptions
  wantedQuantity: number
}

export const choiceForm = (productId: string) => `product-${productId}`

/** What stood there when the page was reloaded. */
export function choiceBefore(productId: string): KeptChoice {
  const kept = record(JSON.parse(text(typedBefore(choiceForm(productId)).choice) ?? '{}'))
  return {
    taps: list(kept.taps).map((tap) => {
      const [name = '', option = ''] = texts(tap)
      return [name, option]
    }),
    selectedOptions: mapValues(kept.selectedOptions, (group) => mapValues(group, AddonsOption.fromJson)),
    wantedQuantity: number(kept.wantedQuantity) ?? 1,
  }
}

/**
 * Used for the groups and again for the options in each, since JSON keeps plain data and not
 * `AddonsOption` objects.
 */
function mapValues<Value>(json: unknown, read: (value: unknown) => Value): Record<string, Value> {
  return Object.fromEntries(Object.entries(record(json)).map(([key, value]) => [key, read(value)]))
}
