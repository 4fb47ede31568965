/** Reads page after page until one holds fewer than a full one; by default, until one is empty. */
export async function readPages<T>(
  readPage: (page: number) => Promise<readonly T[]>,
  fullPage = 1,
): Promise<T[]> {
  const all: T[] = []
  for (let page = 1; ; page++) {
    const rows = await readPage(page)
    all.push(...rows)
    if (rows.length < fullPage) return all
  }
}
