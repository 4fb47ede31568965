/** The first of each id, in their order. What has no id is no record: the shop has sent something else. */
export function uniqueById<Item extends { id: string }>(items: Item[]): Item[] {
  const known = new Set<string>()
  return items.filter(({ id }) => id && !known.has(id) && known.add(id))
}
