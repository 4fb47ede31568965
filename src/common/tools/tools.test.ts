import { expect, test } from 'vitest'
import { withSettings } from '@/common/config/withSettings'
import { loadLocale } from '@/messages/locale'
import { getVideoFrame } from './getVideoFrame'
import { getVideoLink } from './getVideoLink'
import { HexColor } from './HexColor'
import { formatImage, type kSize } from './imageAddress'
import { latinDigits } from './latinDigits'
import { isSafeLink } from './openLink'
import { money } from './read'
import { formatDateString } from './relativeTime'
import { encodeBase64, isEmail } from './text'

function expectTable<Input>(answer: (input: Input) => unknown, table: [Input, unknown][]) {
  expect(table.map(([input]) => [input, answer(input)])).toEqual(table)
}

test('only links to pages, phones and mail are safe', () => {
  expectTable(isSafeLink, [
    ['https://shop.example/sale', true],
    ['TEL:+15550100', true],
    ['mailto:help@example.com', true],
    ['javascript:alert(1)', false],
    [' javascript:https://', false],
    ['file:///etc/hosts', false],
    ['//shop.example', false],
  ])
})

test('an amount of money is read however it is written', () => {
  expectTable<unknown>(money, [
    ['1200.50', 1200.5],
    ['1,200.50', 1200.5],
    ['1.200,50 €', 1200.5],
    ["CHF 1'200,500", 1200500],
    ['Rs. 1 200', 1200],
    ['12,5', 12.5],
    [0, 0],
    ['', undefined],
    ['ask', undefined],
    [true, undefined],
  ])
})

test('a video link must lead to the very host of a video service', () => {
  expectTable(getVideoLink, [
    ['<iframe src="https://www.youtube.com/embed/a_B-1?x=1">', 'https://www.youtube.com/embed/a_B-1'],
    ['https://player.vimeo.com/video/7 https://www.youtube.com/v/ab', 'https://www.youtube.com/embed/ab'],
    [
      'https://www.facebook.com/shop.page/videos/vb.1/42/',
      'https://www.facebook.com/video/embed?video_id=42',
    ],
    ['https://wwwxyoutube.com/embed/ab', undefined],
    ['', undefined],
  ])
})

test("a video service's own page of a video is found from any of its links", () => {
  expectTable(getVideoFrame, [
    ['https://www.youtube.com/watch?v=a_B-1&t=4', 'https://www.youtube-nocookie.com/embed/a_B-1'],
    ['https://youtu.be/a_B-1?si=x', 'https://www.youtube-nocookie.com/embed/a_B-1'],
    [
      'https://www.youtube.com/playlist?list=PL_1',
      'https://www.youtube-nocookie.com/embed/videoseries?list=PL_1',
    ],
    ['https://vimeo.com/76979871/8272103f6e', 'https://player.vimeo.com/video/76979871?h=8272103f6e'],
    ['https://youtube.com.example/watch?v=ab', undefined],
    ['/wp-content/uploads/film.mp4', undefined],
  ])
})

test('colours, e-mail addresses and Base64 are read and written as the shop means them', () => {
  expectTable<unknown>(HexColor, [
    ['#26a69a', '#26a69a'],
    ['8026A69A', '#26A69A80'],
    ['teal', undefined],
    [undefined, undefined],
  ])
  expectTable(isEmail, [
    ['ann.lee+shop@mail.example.photography', true],
    ["o'brien&söhne@müller.example", true],
    ['ann@example', false],
    ['ann lee@example.com', false],
    [`${'a'.repeat(50_000)}!`, false],
  ])
  expect(encodeBase64('é|1')).toBe('w6l8MQ==')
})

test('a picture gets the address of its size where the shop offers sizes', async () => {
  const sizes = (address: string) =>
    (['small', 'large'] satisfies kSize[]).map((size) => formatImage(address, size))
  expect(sizes('a.b/shoe.jpg')).toEqual(['a.b/shoe.jpg', 'a.b/shoe.jpg'])
  await withSettings({ advancedSettings: { kIsResizeImage: true } }, () => {
    expect(sizes('a.b/shoe.jpg')).toEqual(['a.b/shoe-small.jpg', 'a.b/shoe-large.jpg'])
    expect(formatImage('a.b/shoe')).toBe('a.b/shoe-medium')
    expect(formatImage('shoe.jpeg')).toBe('shoe.jpeg')
  })
  await withSettings({ serverSettings: { type: 'presta' } }, () => {
    expect(sizes('p/12?v=3')).toEqual(['p/12/small_default?v=3', 'p/12/large_default?v=3'])
  })
})

test('a date is told by how long ago it is, in the current language', async () => {
  const ago = (seconds: number) => formatDateString(new Date(Date.now() - seconds * 1000 - 100))
  expect([ago(0), ago(59), ago(90), ago(86_400 * 40), ago(-7300)]).toEqual([
    'now',
    '59 seconds ago',
    '1 minute ago',
    '1 month ago',
    'in 2 hours',
  ])
  expect(formatDateString('no date')).toBe('')
  await loadLocale('pt_BR')
  expect(ago(300)).toBe('há 5 minutos')
  await loadLocale('ar')
  expect(ago(300)).toBe('قبل 5 دقائق')
  await loadLocale('he')
  expect([ago(86_400), ago(86_400 * 3)]).toEqual(['לפני יום אחד', 'לפני 3 ימים'])
  await loadLocale('ku')
  expect([ago(0), ago(300), ago(-7300)]).toEqual(['ئێستا', '5 خولەک پێش ئێستا', 'دوای 2 کاتژمێر'])
})

test('reads the digits of every keyboard', () => {
  expect(latinDigits('٤٢٫٥ ۴۲ ४२ ๔๒ ４２ A7')).toBe('42.5 42 42 42 42 A7')
})
