// @vitest-environment jsdom
import { observable, runInAction } from 'mobx'
import { flushSync } from 'react-dom'
import { createRoot } from 'react-dom/client'
import { expect, test, vi } from 'vitest'
import { NearestPageShown, PageShown } from '../page/PageShown'
import { LoadedView } from './LoadedView'
import { retryAll } from './useOnline'

test('shows an answer in all its states, and asks again only where somebody sees it', () => {
  const reload = vi.fn(async () => {})
  const answer = observable({
    value: undefined as string | null | undefined,
    error: undefined as unknown,
    reload,
  })
  const page = new PageShown(true)
  const place = document.createElement('div')
  const root = createRoot(place)
  const text = (change: Partial<typeof answer>) => {
    flushSync(() => runInAction(() => Object.assign(answer, change)))
    return place.textContent
  }
  flushSync(() =>
    root.render(
      <NearestPageShown value={page}>
        <LoadedView of={answer} placeholder="Loading" gone="Gone">
          {(value) => value}
        </LoadedView>
      </NearestPageShown>,
    ),
  )
  expect(place.textContent).toBe('Loading')
  retryAll()
  expect(reload).not.toHaveBeenCalled()

  expect(text({ error: 'No line' })).toContain('No line')
  page.setOnTop(false)
  retryAll()
  expect(reload).not.toHaveBeenCalled()
  page.setOnTop(true)
  expect(reload).toHaveBeenCalledOnce()

  expect(text({ value: 'A post' })).toBe('A post')
  expect(text({ value: null, error: undefined })).toBe('Gone')
  flushSync(() => root.unmount())
})
