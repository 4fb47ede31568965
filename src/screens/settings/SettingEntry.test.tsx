// @vitest-environment jsdom
import { runInAction } from 'mobx'
import { flushSync } from 'react-dom'
import { createRoot } from 'react-dom/client'
import { expect, test } from 'vitest'
import type { SettingsChanges } from '@/common/config/changeSettings'
import { withSettings } from '@/common/config/withSettings'
import { User } from '@/entities/User'
import { createModels } from '@/models/Models'
import { ModelsProvider } from '@/models/useModels'
import { Navigator } from '@/routes'
import { NearestNavigator } from '@/routes/useNavigator'
import { SettingEntry } from './SettingEntry'

const shopper = new User({ id: '7', cookie: 'ann|1' })
const people = { visitor: undefined, shopper, vendor: new User({ ...shopper, isVender: true }) }
const all = {
  advancedSettings: { EnableFirebase: true, EnablePointReward: true, EnableRating: true },
  appRatingSettings: { disable: false, android: 'com.example.shop' },
  serverSettings: { type: 'dokan' },
}

const models = createModels()

const cases: [string, keyof typeof people, SettingsChanges, string][] = [
  ['products', 'shopper', all, ''],
  ['products', 'vendor', all, 'My Products'],
  ['chat', 'visitor', all, ''],
  ['chat', 'shopper', all, 'Conversations'],
  ['chat', 'shopper', { ...all, serverSettings: { type: 'woo' } }, ''],
  ['chat', 'shopper', { ...all, advancedSettings: { EnableFirebase: false } }, ''],
  ['order', 'visitor', all, ''],
  ['order', 'shopper', all, 'Order History'],
  ['point', 'visitor', all, ''],
  ['point', 'shopper', all, 'My points'],
  ['point', 'shopper', { advancedSettings: { EnablePointReward: false } }, ''],
  ['rating', 'visitor', all, 'Rate the app'],
  ['rating', 'visitor', { ...all, appRatingSettings: { disable: true } }, ''],
  ['rating', 'visitor', { ...all, appRatingSettings: { disable: false, android: '' } }, ''],
  ['notifications', 'visitor', {}, 'Get Notifications, Notifications'],
  ['toString', 'visitor', {}, 'Nothing here yet'],
]

test.each(cases)('the row "%s" of a %s, with %j, is "%s"', async (name, person, settings, rows) => {
  await models.user.ready
  runInAction(() => (models.user.owner = people[person]))
  const place = document.createElement('div')
  const root = createRoot(place)
  await withSettings(settings, () =>
    flushSync(() =>
      root.render(
        <ModelsProvider models={models}>
          <NearestNavigator value={new Navigator()}>
            <SettingEntry name={name} />
          </NearestNavigator>
        </ModelsProvider>,
      ),
    ),
  )
  const shown = [...place.children].map(({ textContent }) => textContent).join(', ')
  flushSync(() => root.unmount())
  expect(shown).toBe(rows)
})
