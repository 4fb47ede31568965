import type { PlacedOrder } from './orders.ts'

export type BoughtFile = ReturnType<typeof filesOf>[number]

/** The files of an order that is paid for. */
export function filesOf(order: PlacedOrder) {
  const isPaidFor = order.status === 'completed' || (order.status === 'processing' && order.paid)
  return order.lines.flatMap(({ product }) =>
    isPaidFor && product.type === 'simple'
      ? (product.downloads ?? []).map(({ name, file }, index) => ({
          name,
          file,
          id: `${product.id}-${index}`,
          product,
          order,
        }))
      : [],
  )
}

/** Only the buyer is told it. */
export function downloadAddress({
  id,
  product,
  order,
}: Pick<BoughtFile, 'id' | 'product' | 'order'>): string {
  const query = {
    download_file: String(product.id),
    order: order.key,
    email: order.billing.email ?? '',
    key: id,
  }
  return `/?${new URLSearchParams(query)}`
}
