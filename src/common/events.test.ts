import { expect, test } from 'vitest'
import { EventCloseCustomDrawer, EventCloseNativeDrawer, EventOpenNativeDrawer, eventBus } from './events'

test('listeners hear their class of events after the firing code, in order, until they stop', async () => {
  const heard: string[] = []
  const stops = [
    eventBus.on(EventOpenNativeDrawer, () => {
      heard.push('open')
      throw new Error('a broken listener')
    }),
    eventBus.on(EventOpenNativeDrawer, () => heard.push('open too')),
    eventBus.on(EventCloseNativeDrawer, () => heard.push('close')),
  ]
  eventBus.fire(new EventOpenNativeDrawer())
  eventBus.fire(new EventCloseCustomDrawer())
  eventBus.fire(new EventCloseNativeDrawer())
  heard.push('fired')
  await Promise.resolve()
  expect(heard).toEqual(['fired', 'open', 'open too', 'close'])

  eventBus.fire(new EventOpenNativeDrawer())
  for (const stop of stops) stop()
  await Promise.resolve()
  expect(heard).toHaveLength(4)
})
