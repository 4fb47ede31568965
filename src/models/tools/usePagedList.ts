import { useState } from 'react'
import { PagedList } from './PagedList'

/** A list that one view alone shows. `PagedItems` takes it, asks for its pages and shows it in all its states. */
export function usePagedList<Item extends { id: string }>(
  ask: (page: number, isFresh: boolean) => Promise<Item[]>,
  options?: Pick<ConstructorParameters<typeof PagedList<Item>>[0], 'isLast' | 'isShown'>,
): PagedList<Item> {
  const [list] = useState(
    () => new PagedList<Item>({ load: (_, page, isFresh) => ask(page, isFresh), ...options }),
  )
  return list
}
