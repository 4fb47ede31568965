/*
 * Drives a `PagedList` through answers that arrive, fail or come too late. `openList` opens a list
 * and collects its requests in `asked`, each held open until `arrive` settles it. `arrive` then
 * returns the state, so a test reads as a series of steps, and `asked` tells at the end which
 * pages were requested. A page of fewer than two items is the last one.
 */
import { expect, test } from 'vitest'
import { ShopError } from '@/common/http/ShopError'
import { pause } from '@/common/tools/pause'
import { PagedList } from './PagedList'

interface Asked {
  query: string
  page: number
  answer: (ids: string) => void
  fail: () => void
}

/** A list whose shop answers when the test says so; items are letters. */
function openList(query: string) {
  const asked: Asked[] = []
  const list = new PagedList<{ id: string }, string>({
    load: (wanted, page) =>
      new Promise((resolve, reject) => {
        asked.push({
          query: wanted,
          page,
          answer: (ids) => resolve([...ids].map((id) => ({ id }))),
          fail: () => reject(new ShopError('offline', 'no line')),
        })
      }),
    isLast: (page) => page.length < 2,
  })
  void list.open(query)
  // Flags are listed only while they hold, so an expected state without `isLoading` also demands
  // that nothing is loading.
  const state = () => ({
    shown: list.items.map(({ id }) => id).join(''),
    page: list.page,
    ...(list.isLoading && { isLoading: true }),
    ...(list.isEnded && { isEnded: true }),
    ...(list.isEmpty && { isEmpty: true }),
    ...(list.message && { message: list.message }),
  })
  /** Lets the answer to the latest request, or to an earlier one, arrive. */
  const arrive = async (what: string | undefined, request = asked.length - 1) => {
    // An empty text is an answer with no items; only `undefined` makes the request fail.
    if (what === undefined) asked[request]?.fail()
    else asked[request]?.answer(what)
    await pause()
    return state()
  }
  return { list, asked, arrive, state }
}

test('pages follow each other until a short one, each asked for once', async () => {
  const { list, asked, arrive, state } = openList('shoes')
  expect(state()).toEqual({ shown: '', page: 0, isLoading: true })
  expect(await arrive('ab')).toEqual({ shown: 'ab', page: 1 })
  void list.loadMore()
  // Returns the promise of the running request, so page 2 is asked for once.
  void list.loadMore()
  // One product was added to the shop meanwhile, which moved "b" to the second page.
  expect(await arrive('bc')).toEqual({ shown: 'abc', page: 2 })
  void list.loadMore()
  expect(await arrive('d')).toEqual({ shown: 'abcd', page: 3, isEnded: true })
  void list.loadMore()
  expect(asked.map(({ page }) => page)).toEqual([1, 2, 3])
})

test('a shop that sends all at once, whatever the page, is not asked for ever', async () => {
  const { list, arrive } = openList('shoes')
  await arrive('abc')
  void list.loadMore()
  // Three items aren't a short page, so `isLast` doesn't end the list. What ends it is that page 2
  // has the same ids "a,b,c" as page 1.
  expect(await arrive('abc')).toEqual({ shown: 'abc', page: 2, isEnded: true })
  void list.refresh()
  expect(await arrive('abc')).toEqual({ shown: 'abc', page: 1 })
})

test('a failed page is told, keeps the list and is asked for again', async () => {
  const { list, asked, arrive } = openList('shoes')
  expect(await arrive(undefined)).toEqual({ shown: '', page: 0, message: 'no line' })
  void list.loadMore()
  expect(await arrive('ab')).toEqual({ shown: 'ab', page: 1 })
  void list.loadMore()
  expect(await arrive(undefined)).toEqual({ shown: 'ab', page: 1, message: 'no line' })
  void list.loadMore()
  expect(await arrive('cd')).toEqual({ shown: 'abcd', page: 2 })
  expect(asked.map(({ page }) => page)).toEqual([1, 1, 2, 2])
})

test('another query makes the answers to the old one void, also its failure', async () => {
  const { list, asked, arrive } = openList('shoes')
  await arrive('ab')
  void list.loadMore()
  void list.open('hats')
  // Request 1 is the second page of "shoes", sent before "hats" was opened. Its answer changes
  // nothing, and the list goes on loading.
  expect(await arrive('cd', 1)).toEqual({ shown: '', page: 0, isLoading: true })
  expect(await arrive('xy')).toEqual({ shown: 'xy', page: 1 })
  void list.loadMore()
  void list.open('bags')
  expect(await arrive('')).toEqual({ shown: '', page: 1, isEnded: true, isEmpty: true })
  expect(await arrive(undefined, 3)).toEqual({ shown: '', page: 1, isEnded: true, isEmpty: true })
  expect(asked.map(({ query, page }) => query + page)).toEqual([
    'shoes1',
    'shoes2',
    'hats1',
    'hats2',
    'bags1',
  ])
})

test('a refresh begins again, overtakes a running page and opens an ended list anew', async () => {
  const { list, asked, arrive } = openList('shoes')
  await arrive('ab')
  void list.loadMore()
  void list.refresh()
  expect(await arrive('cd', 1)).toEqual({ shown: 'ab', page: 1, isLoading: true })
  expect(await arrive('z')).toEqual({ shown: 'z', page: 1, isEnded: true })
  void list.refresh()
  // The refresh had already reset `isEnded`, and a failure doesn't set it again, while the old
  // item stays.
  expect(await arrive(undefined)).toEqual({ shown: 'z', page: 1, message: 'no line' })
  // Tries page 1 again, since the refresh failed there. Going by `page`, which is still 1, it
  // would ask for page 2.
  void list.loadMore()
  expect(await arrive('yz')).toEqual({ shown: 'yz', page: 1 })
  void list.loadMore()
  list.clear()
  expect(await arrive('ab')).toEqual({ shown: '', page: 0 })
  expect(asked.map(({ page }) => page)).toEqual([1, 2, 1, 1, 1, 2])
})
