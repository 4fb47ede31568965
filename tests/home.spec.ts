/*
 * Checks the home page: that its sections show in the order of the layout document, recover from
 * failures, and lead to the right products and lists. A section is found by its data-layout
 * attribute, mostly together with its heading, and buttons are then looked for inside it. The
 * layout is the shop's own, one handed to openShop, or the shop's own changed on its way by a
 * route, which has to be in place before openShop. Sections further down are rendered only as the
 * page is scrolled, so tests call reach before they use them.
 */
import { expect, test, type Locator, type Page } from '@playwright/test'
import { categoryOf } from '../demo-shop/content/categories.ts'
import { openShop } from './openShop'
import { tab } from './shopper'

/**
 * The heading must match exactly, so a section whose title merely contains the words isn't taken
 * for this one.
 */
const section = (page: Page, title: string) =>
  page.locator('[data-layout]').filter({ has: page.getByRole('heading', { name: title, exact: true }) })

/** Placeholders can't be pressed: a section that loads, or failed, has two buttons at most. */
const products = (page: Page, title: string) => section(page, title).getByRole('button').nth(2)

/**
 * Level 1 tells the title of the opened page from headings of another level with the same name.
 */
const openedProduct = (page: Page, name: string) => page.getByRole('heading', { name, level: 1 })

test('the whole layout document shows, section by section', async ({ page }) => {
  await openShop(page)
  const answer = await page.request.get('/wp-content/uploads/config_en.json')
  const { HorizonLayout, VerticalLayout, VerticalLayouts } = await answer.json()
  const [, ...above]: { layout: string }[] = HorizonLayout
  // The expected kinds in the order of the page, without the first entry of HorizonLayout: [a, b,
  // c] with one VerticalLayout and one more in VerticalLayouts gives b, c, vertical, vertical.
  const kinds = [
    ...above.map(({ layout }) => layout),
    ...[VerticalLayout, ...VerticalLayouts].map(() => 'vertical'),
  ]

  // Sections are compared by position, so one that is missing or out of place shifts those after
  // it and fails here.
  for (const [i, kind] of kinds.entries()) {
    const shown = page.locator('[data-layout]').nth(i)
    await expect(shown).toHaveAttribute('data-layout', kind)
    // Nobody has looked at a product yet.
    if (kind === 'recentView') continue
    await shown.scrollIntoViewIfNeeded()
    // A header has no picture to wait for, so the section itself must be visible. Other kinds must
    // show an image or a video.
    const content = kind.startsWith('header') ? shown : shown.locator('img, video').first()
    await expect(content).toBeVisible()
    await expect(shown).not.toContainText('This could not be loaded')
  }
})

test('the last products that the shopper has seen show again', async ({ page }) => {
  await openShop(page)
  await reach(page, section(page, 'Small presents'))
  await expect(section(page, 'Seen lately')).toBeHidden()
  for (const name of ['Enamel Teapot', 'Gift Card', 'Wooden Locomotive']) {
    await section(page, 'Small presents').getByRole('button', { name, exact: true }).click()
    // Going back before the product is there could leave it out of the products seen.
    await expect(openedProduct(page, name)).toBeVisible()
    await page.goBack()
  }
  // The last one seen comes first, the reverse of the loop above. The list also demands exactly
  // three articles.
  await expect(section(page, 'Seen lately').getByRole('article')).toHaveText([
    /Wooden Locomotive/,
    /Gift Card/,
    /Enamel Teapot/,
  ])
})

test('a section that breaks, and one without an answer, leave the others alone', async ({
  page,
  context,
}) => {
  // A toString that is no function makes JavaScript throw as soon as this object is turned into
  // text, and it passes through JSON unharmed.
  const broken = { layout: 'header_text', type: 'fade', rotate: [{ toString: 'no text' }] }
  // With nothing in this answer, the products on sale have to come from a request of their own,
  // which is the one made to fail below.
  await page.route('**/plumo/cache*', (route) => route.fulfill({ json: {} }))
  await page.route('**/config_en.json', async (route) => {
    const layout = await (await route.fetch()).json()
    await route.fulfill({ json: { ...layout, HorizonLayout: [broken, ...layout.HorizonLayout] } })
  })
  // The app tries each question twice.
  await page.route(/products\?.*on_sale=true/, (route) => route.fulfill({ status: 503 }), { times: 2 })
  await page.route('**/icons/clothing.svg', (route) => route.abort(), { times: 1 })
  await openShop(page)

  await expect(products(page, 'Bestsellers')).toBeVisible()
  await expect(section(page, 'Ending soon')).toContainText('This could not be loaded')
  const icon = page.getByRole('button', { name: 'Clothing', exact: true }).locator('img')
  await expect(icon).toHaveCount(0)
  // Going offline and back makes the browser report that it is online, which is the sign to try
  // again. The failures set up above are used up by then, so the section and the icon now get real
  // answers.
  await context.setOffline(true)
  await context.setOffline(false)
  await expect(products(page, 'Ending soon')).toBeVisible()
  await expect(icon).toBeVisible()
})

test('what can be bought as it is goes into the cart at once; the rest opens, and so does a whole list', async ({
  page,
}) => {
  await openShop(page)
  const presents = section(page, 'Small presents')
  await reach(page, presents)
  // Cards have the shop's smaller copies to choose from.
  await expect(presents.getByRole('article').locator('img').first()).toHaveAttribute('srcset', / 450w$/)
  await presents.getByRole('button', { name: 'Add To Cart: Wooden Locomotive' }).click()
  await expect(tab(page, 'Cart')).toContainText('1')

  // The teapot can't be bought as it is, so its card offers no such button, and a tap on its name
  // opens the product instead.
  await expect(presents.getByRole('button', { name: 'Add To Cart: Enamel Teapot' })).toHaveCount(0)
  await presents.getByRole('button', { name: 'Enamel Teapot', exact: true }).click()
  await expect(openedProduct(page, 'Enamel Teapot')).toBeVisible()
  await page.goBack()

  await presents.getByRole('button', { name: 'See All' }).click()
  await expect(page).toHaveURL(/\/products\?tag=\d+$/)
})

test('a whole list waits for the categories, and opens those below its own', async ({ page }) => {
  const shoes = { layout: 'twoColumn', name: 'On foot', category: categoryOf('shoes').id }
  await openShop(page, { layout: { HorizonLayout: [shoes] } })
  // The delay is set after the home page has loaded, so it holds up only the list. The second tap
  // of the double click then falls into that second of waiting.
  await page.request.post('/demo-shop/delay', { data: { path: 'products/categories', ms: 1000 } })
  await page.getByRole('button', { name: 'See All' }).dblclick()
  // The title is the name of the category, not "On foot" from the layout, so the list must have
  // waited for the categories.
  await expect(page.getByRole('heading', { name: 'Shoes', level: 1 })).toBeVisible()
  await expect(page.getByRole('button', { name: 'Sneakers' })).toBeVisible()
  // The second tap has opened nothing.
  await page.goBack()
  await expect(page.getByRole('heading', { name: 'On foot' })).toBeVisible()
})

test('above the list of a sale without an end stands no time', async ({ page }) => {
  const sale = { layout: 'saleOff', name: 'Beach sale', category: categoryOf('swimwear').id }
  await openShop(page, { layout: { HorizonLayout: [sale] } })
  await page.getByRole('button', { name: 'See All' }).click()
  await expect(page.getByRole('heading', { name: 'Beach sale' }).filter({ visible: true })).toBeVisible()
  // The text has to begin with the discount, as in "-20%", so no remaining time can stand before
  // it.
  await expect(page.locator('[data-scroller]:visible')).toHaveText(/^-\d+%/)
})

test('banners, categories and stories lead where they say', async ({ page }) => {
  await openShop(page)
  const ways = [
    ['category', 'Shoes', /\/products\?category=\d+$/],
    ['bannerImage', 'Sneakers', /\/products\?category=\d+$/],
    ['bannerImage', 'Give something', /\/products\?tag=\d+$/],
    ['category', /^Accessories/, /\/products\?category=\d+$/],
    ['bannerAnimated', 'New season', /\/products\?category=\d+$/],
  ] as const
  const kind = (layout: string) => page.locator(`[data-layout=${layout}]`)
  for (const [layout, name, address] of ways) {
    // The exact option is meant for names given as text; a pattern such as /^Accessories/ decides
    // by itself what it matches.
    const way = kind(layout)
      .getByRole('button', { name, exact: typeof name === 'string' })
      .first()
    await reach(page, way)
    await way.tap()
    await expect(page).toHaveURL(address)
    await page.goBack()
    await expect(way).toBeVisible()
  }

  await kind('story').getByRole('button', { name: 'NEW PLANTS' }).tap()
  // The section on the home page has a button with the same words as the opened story, which comes
  // later in the page, hence the last one.
  const words = (name: string) => page.getByRole('button', { name, exact: true }).last()
  await expect(words('NEW PLANTS')).toBeInViewport()
  // The keyboard turns the page, too.
  await page.keyboard.press('Tab')
  // Focusing a button outside the view makes the browser scroll to it, and so the story moves on
  // to that page.
  await words('TIME FOR TEA').focus()
  await expect(words('NEW PLANTS')).not.toBeInViewport()
  await words('TIME FOR TEA').tap()
  await expect(page).toHaveURL(/\/products\?category=\d+$/)
  await page.goBack()
  await page.getByRole('button', { name: 'Close' }).tap()
  await expect(kind('story')).toBeVisible()
})

test('a story shows in a font of the shop', async ({ page }) => {
  // The file is WOFF2 although the address ends in .ttf; a browser recognises a font by its
  // content.
  const path = 'node_modules/@fontsource-variable/raleway/files/raleway-latin-wght-normal.woff2'
  await page.route('/fonts/Sea%20Side.ttf', (route) => route.fulfill({ path }))
  const contents = [{ title: 'Ahoy', typography: { font: 'Sea Side', fontSize: 60 } }]
  await openShop(page, {
    layout: { HorizonLayout: [{ layout: 'story', active: true, data: [{ contents }] }] },
  })
  await page.getByRole('button', { name: 'Ahoy' }).click()
  // A browser loads a declared font only when a text uses it, so this status proves more than that
  // the font is declared. The load takes a moment, hence the polling.
  const loaded = () =>
    page.evaluate(() =>
      [...document.fonts].filter((font) => font.status === 'loaded').map((font) => font.family),
    )
  await expect.poll(loaded).toContainEqual(expect.stringContaining('Sea%20Side'))
})

/** Scrolls down until a section far below has been rendered. */
async function reach(page: Page, target: Locator) {
  // Each round scrolls to the last section rendered so far, which brings the next ones into being.
  // The short timeouts end a round in vain quickly, and toPass starts another until the target
  // exists.
  await expect(async () => {
    await page.locator('[data-layout]:visible').last().scrollIntoViewIfNeeded({ timeout: 2000 })
    await expect(target).toBeAttached({ timeout: 500 })
  }).toPass()
  // Attached only means that the target is in the document; it may still be outside the view.
  await target.scrollIntoViewIfNeeded()
}
