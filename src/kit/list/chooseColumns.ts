/**
 * The column of each new item in a masonry: always the shortest one. `heights` are those of the columns, with `placed`
 * items in all. How high the new ones will be isn't known yet, so each counts as much as an item does on average.
 */
export function chooseColumns(heights: readonly number[], placed: number, added: number): number[] {
  const usual = placed > 0 ? heights.reduce((sum, height) => sum + height, 0) / placed : 1
  const filled = [...heights]
  return Array.from({ length: added }, () => {
    const shortest = filled.indexOf(Math.min(...filled))
    filled[shortest] = (filled[shortest] ?? 0) + usual
    return shortest
  })
}
