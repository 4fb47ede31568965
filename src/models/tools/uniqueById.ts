/** The first of each id, in their order. */
export function uniqueById<Item extends { id: string }>(items: Item[]): Item[] {
  const known = new Set<string>()
  return items.filter(({ id }) => !known.has(id) && known.add(id))
}
