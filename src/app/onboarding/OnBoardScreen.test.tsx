// @vitest-environment jsdom
import { runInAction } from 'mobx'
import { flushSync } from 'react-dom'
import { createRoot } from 'react-dom/client'
import { expect, test } from 'vitest'
import { readLayoutConfig } from '@/models/LayoutConfig'
import { createModels } from '@/models/Models'
import { ModelsProvider } from '@/models/useModels'
import OnBoardScreen from './OnBoardScreen'

test('pages that the owner has taken away since the last visit are read to the end', () => {
  const models = createModels()
  const answer = (...titles: string[]) =>
    runInAction(
      () =>
        (models.app.layout.appConfig = readLayoutConfig({
          Setting: { MainColor: '0E7C7B' },
          TabBar: [{ layout: 'home' }],
          OnBoarding: { data: titles.map((title) => ({ title })) },
        })),
    )
  const place = document.createElement('div')
  const root = createRoot(place)
  answer('Fresh bread', 'Every morning')
  flushSync(() =>
    root.render(
      <ModelsProvider models={models}>
        <OnBoardScreen onDone={() => {}} />
      </ModelsProvider>,
    ),
  )
  flushSync(() => answer())
  expect(place.textContent).toContain('Every morning')
  flushSync(() => root.unmount())
})
