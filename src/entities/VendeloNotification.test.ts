import { expect, it } from 'vitest'
import { shopName } from '@/common/config'
import { openStorage } from '@/common/storage'
import { VendeloNotification } from './VendeloNotification'

const message = (title: string) =>
  VendeloNotification.fromJsonFirebase({ data: { badge: 1 }, notification: { title, body: 'Today only' } })
const loadAll = async () =>
  VendeloNotification.parseFromListJson(await openStorage('vendelo').get('notifications'))
const titles = async () => (await loadAll()).map(({ title, seen }) => [title, seen])

it('keeps every message once, whatever arrives at the same time', async () => {
  await Promise.all([message('Sale').saveToLocal('a'), message('New').saveToLocal('b')])
  await message('New').saveToLocal('b')
  expect(await titles()).toEqual([
    ['New', false],
    ['Sale', false],
  ])

  const [, sale] = await loadAll()
  await message('Gift').saveToLocal('c')
  await sale?.updateSeen()
  expect(await titles()).toEqual([
    ['Gift', false],
    ['New', false],
    ['Sale', true],
  ])

  const before = await titles()
  await sale?.removeFromLocal()
  expect(await titles()).toHaveLength(2)
  await sale?.putBack()
  expect(await titles()).toEqual(before)
})

it.each([
  { notification: { body: 'Today only' } },
  { notification: { title: 'Today only' } },
  { notification: { title: ' ', body: 'Today only' } },
  { data: { body: 'Today only' } },
])('lists %j under the name of the shop', (message) => {
  const read = VendeloNotification.fromJsonFirebase(message)
  expect([read.title, read.body]).toEqual([shopName, 'Today only'])
})
