import { expect, test } from 'vitest'
import { readBanners } from './readBanners'

const items = [
  { image: 'a.png' },
  { image: 'b.png', radius: 12, padding: 0, background: 'c.png' },
  { name: 'none' },
]
const slider = (entry: object) => readBanners({ isSlider: true, items, ...entry })?.slider

test.each([
  // Only "default" by its name moves by itself, and counts in seconds.
  [{ design: 'default', autoPlay: true }, 'pages', 3000, 1000],
  [{ design: 'default', autoPlay: true, intervalTime: 5 }, 'pages', 5000, 1000],
  [{ design: 'default', autoPlay: true, intervalTime: 0 }, 'pages', 1000, 1000],
  [{ design: 'default', intervalTime: 5 }, 'pages', undefined, 1000],
  [{ autoPlay: true }, 'pages', undefined, 1000],
  [{ design: 'unknown', autoPlay: true }, 'pages', undefined, 1000],
  // The others count the milliseconds on the way. Many documents say 3, as if these were seconds.
  [{ design: 'swiper', autoPlay: true, intervalTime: 3 }, 'swiper', 3000, 300],
  [{ design: 'stack', autoPlay: true, intervalTime: 700 }, 'stack', 3000, 700],
  [{ design: 'tinder' }, 'tinder', undefined, 300],
])('%j moves as a slider of %s', (entry, design, stay, speed) => {
  expect(slider(entry)).toMatchObject({ design, speed })
  expect(slider(entry)?.stay).toBe(stay)
})

test('an item goes before its section, and that before what is usual', () => {
  const looks = (entry: object) => {
    const { group, slider } = readBanners({ items, ...entry }) ?? {}
    return (slider ?? group)?.items.map(({ radius, padding, background }) => [radius, padding, background])
  }
  expect(looks({ isSlider: true })).toEqual([
    [6, 0, 'a.png'],
    [12, 0, 'c.png'],
  ])
  expect(looks({ isSlider: true, radius: 16, padding: 8 })?.[0]).toEqual([16, 8, 'a.png'])
  expect(looks({ isSlider: true, design: 'stack', padding: 8 })?.[0]).toEqual([6, 10, 'a.png'])
  expect(looks({ isSlider: 'true', radius: 16, padding: 8 })?.[0]).toEqual([0, 10, 'a.png'])
})

test('the title above a slider has a height of its own', () => {
  expect(slider({ title: 'Summer', height: 0.4, radius: 9 })).toMatchObject({
    height: 0.4,
    title: { height: 0.12 },
  })
  expect(readBanners({ isSlider: true, items: [{}] })).toBeUndefined()
})
