/** Splits a list into groups of `size` items, each with the id of its first one. The last group may be smaller. */
export function inGroups<Item extends { readonly id: string }>(items: readonly Item[], size: number) {
  return Array.from({ length: Math.ceil(items.length / size) }, (_, i) => {
    const group = items.slice(i * size, (i + 1) * size)
    return { id: group[0]?.id ?? '', items: group }
  })
}
