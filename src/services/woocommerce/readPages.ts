const maxPageSize = 100

/** Reads a whole list page by page, in the largest pages that the shop allows. A page that isn't full is the last. */
export async function readPages(
  readPage: (query: { page: number; per_page: number }) => Promise<readonly unknown[]>,
): Promise<unknown[]> {
  const all: unknown[] = []
  for (let page = 1; ; page++) {
    const rows = await readPage({ page, per_page: maxPageSize })
    all.push(...rows)
    if (rows.length < maxPageSize) return all
  }
}
