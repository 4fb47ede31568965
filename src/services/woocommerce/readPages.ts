export const PAGE_SIZE = 100

/** Reads a whole list page by page, in the largest pages that the shop allows. A page that isn't full is the last. */
export async function readPages(
  readPage: (query: { page: number; per_page: number }) => Promise<readonly unknown[]>,
): Promise<unknown[]> {
  const all: unknown[] = []
  for (let page = 1; ; page++) {
    const rows = await readPage({ page, per_page: PAGE_SIZE })
    all.push(...rows)
    if (rows.length < PAGE_SIZE) return all
  }
}
