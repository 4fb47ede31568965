const fullPage = 100

/** Reads a whole list, in the largest pages that the shop gives; one that isn't full is the last. */
export async function readPages(
  readPage: (query: { page: number; per_page: number }) => Promise<readonly unknown[]>,
): Promise<unknown[]> {
  const all: unknown[] = []
  for (let page = 1; ; page++) {
    const rows = await readPage({ page, per_page: fullPage })
    all.push(...rows)
    if (rows.length < fullPage) return all
  }
}
