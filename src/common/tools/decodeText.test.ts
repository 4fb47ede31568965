// @vitest-environment jsdom
import { expect, it } from 'vitest'
import { decodeText, plainText } from './decodeText'

it.each([
  ['Gifts &amp; More&nbsp;&#8217;n&hellip;', 'Gifts & More\u00a0’n…'],
  ['Paris &rarr; Rome &copy; &Omega;', 'Paris → Rome © Ω'],
  ['&lt;img src=x onerror=alert(1)&gt;', '<img src=x onerror=alert(1)>'],
  ['AT&T &xyz; &#0;', 'AT&T &xyz; &#0;'],
])('reads %s as %s', (text, read) => {
  expect(decodeText(text)).toBe(read)
})

it('leaves out markup, and keeps what only looks like it', () => {
  expect(plainText('Tea<br> <sup>&reg;</sup>\n 3 < 5 > 2')).toBe('Tea ® 3 < 5 > 2')
  const endless = '<a'.repeat(500_000)
  expect(plainText(endless)).toBe(endless)
})
