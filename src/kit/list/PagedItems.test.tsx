// @vitest-environment jsdom
import { observable, runInAction } from 'mobx'
import { flushSync } from 'react-dom'
import { createRoot } from 'react-dom/client'
import { afterEach, expect, test, vi } from 'vitest'
import { PagedItems } from './PagedItems'

/** The end of the list counts as near whenever somebody looks. */
vi.stubGlobal(
  'IntersectionObserver',
  class {
    #tell: (entries: object[]) => void
    constructor(tell: (entries: object[]) => void) {
      this.#tell = tell
    }
    observe(target: Element) {
      this.#tell([{ target, isIntersecting: true, boundingClientRect: { width: 0 } }])
    }
    unobserve() {}
    disconnect() {}
  },
)

/** What is still to be rendered would come after the test's window has gone. */
let close = () => {}
afterEach(() => close())

function show(first: object) {
  const loadMore = vi.fn(() => Promise.resolve())
  const list = observable({
    items: [] as { id: string }[],
    isEmpty: false,
    isLoading: false,
    isEnded: false,
    error: undefined as unknown,
    ...first,
    loadMore,
  })
  const place = document.createElement('div')
  const change = (next: Partial<typeof list>) => flushSync(() => runInAction(() => Object.assign(list, next)))
  const root = createRoot(place)
  close = () => flushSync(() => root.unmount())
  flushSync(() =>
    root.render(
      <PagedItems list={list} empty="Nothing here">
        {({ id }) => `Item ${id}. `}
      </PagedItems>,
    ),
  )
  const press = () => place.querySelector('button')?.click()
  return { place, loadMore, change, press }
}

test('a list loads by itself, tells a failure and tries again, at its start and at its end', () => {
  const { place, loadMore, change, press } = show({})
  expect(loadMore).toHaveBeenCalledTimes(1)
  change({ isLoading: true })
  expect(place.querySelector('[aria-hidden=true]')).not.toBeNull()

  change({ isLoading: false, error: 'The shop is away' })
  expect(place.textContent).toContain('The shop is away')
  press()
  expect(loadMore).toHaveBeenCalledTimes(2)

  // The end is near, so the next page is loaded at once.
  change({ error: undefined, items: [{ id: '1' }, { id: '2' }] })
  expect(place.textContent).toContain('Item 1. Item 2. ')
  expect(loadMore).toHaveBeenCalledTimes(3)

  change({ error: new Error() })
  expect(place.textContent).toContain('Item 2. This could not be loaded')
  expect(loadMore).toHaveBeenCalledTimes(3)
  press()
  expect(loadMore).toHaveBeenCalledTimes(4)

  change({ error: undefined, isEnded: true })
  expect(place.querySelector('button')).toBeNull()
  expect(loadMore).toHaveBeenCalledTimes(4)
})

test('a list of nothing says so and asks no more', () => {
  const { place, loadMore } = show({ isEnded: true, isEmpty: true })
  expect(place.textContent).toBe('Nothing here')
  expect(loadMore).not.toHaveBeenCalled()
})

test('a list whose first page failed loads by itself once the device is online', () => {
  const { loadMore, change } = show({ error: new Error() })
  dispatchEvent(new Event('online'))
  expect(loadMore).toHaveBeenCalledTimes(1)
  change({ error: undefined, items: [{ id: '1' }], isEnded: true })
  dispatchEvent(new Event('online'))
  expect(loadMore).toHaveBeenCalledTimes(1)
})
