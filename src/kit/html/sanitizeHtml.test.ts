// @vitest-environment jsdom
import { expect, test } from 'vitest'
import { withSettings } from '@/common/config/withSettings'
import { sanitizeHtml } from './sanitizeHtml'

test.each([
  [
    'text and its marks',
    '<h2>New</h2><p>Soft <b>and</b> <em>light</em></p>',
    '<h2>New</h2><p>Soft <b>and</b> <em>light</em></p>',
  ],
  ['a script', '<p>a</p><script>alert(1)</script>', '<p>a</p>'],
  [
    'a handler',
    '<img src="https://shop.example/a.png" onerror="alert(1)">',
    '<img src="https://shop.example/a.png" loading="lazy">',
  ],
  [
    'a picture at an address without a scheme',
    '<img src="//shop.example/a.png">',
    '<img src="https://shop.example/a.png" loading="lazy">',
  ],
  ['a script in a drawing', '<svg><script>alert(1)</script></svg>', ''],
  ['a script as a link', '<a href="javascript:alert(1)">go</a>', '<a>go</a>'],
  ['a hidden script as a link', '<a href=" java\nscript:alert(1)">go</a>', '<a>go</a>'],
  ['a page as a link', '<a href="data:text/html,<script>alert(1)</script>">go</a>', '<a>go</a>'],
  ['a link', '<a href="https://example.com/a?b=1">go</a>', '<a href="https://example.com/a?b=1">go</a>'],
  ['code, which scrolls by keyboard', '<pre tabindex="9">a</pre>', '<pre tabindex="0">a</pre>'],
  ['a telephone number', '<a href="tel:+4912">call</a>', '<a href="tel:+4912">call</a>'],
  ['a style for the whole page', '<style>*{display:none}</style><p style="position:fixed">a</p>', '<p>a</p>'],
  [
    'the names by which the app styles and finds its own parts',
    '<p class="_cover_1pprk_14 has-text-align-center" data-foot popover>a</p><p class="_cover_1pprk_14">b</p>',
    '<p class="has-text-align-center">a</p><p>b</p>',
  ],
  [
    'an old editor’s colours and empty lines',
    '<p>&nbsp;</p><font color="blue">a</font><p></p><p><b>b</b></p>',
    '<font>a</font><p><b>b</b></p>',
  ],
  [
    'a form that asks for a password',
    '<form action="https://evil.example"><input type="password"></form>',
    '',
  ],
  ['a frame of anybody', '<iframe src="https://evil.example/"></iframe>', ''],
  [
    'a frame that looks like a player',
    '<iframe src="https://www.youtube.com.evil.example/embed/1"></iframe>',
    '',
  ],
  ['a frame with a page of its own', '<iframe srcdoc="<script>alert(1)</script>"></iframe>', ''],
  ['a script as a frame', '<iframe src="javascript:alert(1)"></iframe>', ''],
])('%s', (_, html, clean) => {
  expect(sanitizeHtml(html)).toBe(clean)
})

test('addresses without a host lead to the shop’s website, wherever the app stands', async () => {
  const clean = await withSettings({ serverSettings: { url: 'https://shop.example/store/' } }, () =>
    sanitizeHtml('<a href="/about">us</a><img src="/a.png">'),
  )
  expect(clean).toBe(
    '<a href="https://shop.example/about">us</a><img src="https://shop.example/a.png" loading="lazy">',
  )
})

test('a player runs in a sandbox that it cannot choose', () => {
  const clean = sanitizeHtml(
    '<iframe src="https://www.youtube.com/embed/x1" sandbox="allow-top-navigation"></iframe>',
  )
  expect(clean).toContain('src="https://www.youtube.com/embed/x1"')
  expect(clean).toContain('sandbox="allow-scripts allow-same-origin allow-presentation"')
})

test('a film plays where its address stands alone in a line, and only there', () => {
  const address = 'https://www.youtube.com/watch?v=x1'
  const films = (html: string) =>
    sanitizeHtml(html).split('<iframe src="https://www.youtube.com/embed/x1"').length - 1
  expect(films(`<p>${address}</p>`)).toBe(1)
  expect(films(`<p>${address}<br />\n${address}&amp;t=5</p>`)).toBe(2)
  for (const other of [
    `<a href="${address}"><b>${address}</b></a>`,
    `<pre>${address}</pre>`,
    `<p>See ${address}</p>`,
  ])
    expect(films(other)).toBe(0)
})
