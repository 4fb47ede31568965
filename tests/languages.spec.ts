/*
 * Checks that the app speaks the chosen language throughout, fits its texts into their boxes, and
 * copes when a layout in that language can't be had. faultsOf reads the texts on the screen,
 * leaves out what belongs to the shop's goods and names, and returns those that are cut off or
 * English, so an empty list means success. Tests change the language either in the shop's
 * settings, followed by a fresh load, or through the app's own menu while it runs.
 */
import { expect, test, type Page } from '@playwright/test'
import { catalogue, layoutDocument } from '../demo-shop/content/index.ts'
import { en as given } from '../src/messages/given/en'
import { en as own } from '../src/messages/own/en'
import { changeShop, openShop } from './openShop'
import { addToCart, openProduct, signIn, tab } from './shopper'

/**
 * The English texts of the app and the layout become one string in which each value stands in
 * quotes. Searching for a text with its quotes thus finds whole values only, not words within a
 * longer sentence.
 */
const english = JSON.stringify([given, own, layoutDocument('', 'en')])
/**
 * Tags, escaped line breaks and runs of white space become one space, as the texts from the page
 * are evened out too: "<p>Solid  oak</p>" turns into " Solid oak ", in which "Solid oak" can be
 * found.
 */
const ofShop = JSON.stringify(catalogue)
  .replaceAll(/(<[^>]*>|\\n|\s)+/g, ' ')
  .replaceAll('\\"', '"')
const names = ['Alex Marlow', ...catalogue.stores.map(({ name }) => name)]
/** The shop calls its goods the same in every language, and their names may be longer than a card. */
const isOfShop = (text: string) => ofShop.includes(text) || names.some((name) => text.includes(name))

/** The app's texts on the screen that are cut off, or in English. */
async function faultsOf(page: Page, language: string): Promise<string[]> {
  // This function runs inside the browser, so it can't use anything from this module and hands
  // back plain data.
  const texts = await page.evaluate(() => {
    const found: { text: string; isCut: boolean }[] = []
    const nodes = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT)
    while (nodes.nextNode()) {
      const text = nodes.currentNode.textContent!.replaceAll(/\s+/g, ' ').trim()
      const box = nodes.currentNode.parentElement!
      // Hidden texts are passed over, and so are those in a box one pixel wide, which nobody sees.
      if (!box.checkVisibility({ visibilityProperty: true }) || box.clientWidth === 1) continue
      // Only a box that clips can cut a text off: content 140 pixels wide in a box of 120 counts
      // if the overflow isn't visible.
      const clips = getComputedStyle(box).overflowX !== 'visible'
      found.push({ text, isCut: clips && box.scrollWidth > box.clientWidth })
    }
    return found
  })
  // Only texts with four letters in a row are judged, in any script, which drops prices such as
  // "520 AED".
  const ofApp = texts.filter(({ text }) => /\p{L}{4}/u.test(text) && !isOfShop(text))
  // A page that has hardly rendered would have no faults either, so a minimum of texts is demanded
  // first.
  expect(ofApp.length).toBeGreaterThan(5)
  // Arabic and Thai have letters of their own.
  const isEnglish = (text: string) =>
    english.includes(`"${text}"`) || (language !== 'de' && /[a-z]{4}/i.test(text))
  // German shares its letters with English, so there only a text equal to an English one counts.
  // In the other languages four Latin letters in a row are enough.
  return ofApp.filter(({ text, isCut }) => isCut || isEnglish(text)).map(({ text }) => text)
}

const languages = [
  ['de', 'Zur Kasse'],
  ['ar', 'إتمام الشراء'],
  ['th', 'ชำระเงิน'],
] as const

for (const [language, checkout] of languages) {
  test(`home, product, cart, checkout and account speak one language, and whole words: ${language}`, async ({
    page,
  }) => {
    // The cart is filled while the shop is still English, because the steps here go by English
    // names. The language changes only afterwards, and the reload brings it into the app.
    await openShop(page)
    await signIn(page)
    await openProduct(page, 'mantel-clock')
    await page.getByRole('button', { name: 'Add To Cart', exact: true }).click()
    await page.getByText('has been added').waitFor()

    await changeShop(page, { settings: { advancedSettings: { DefaultLanguage: language } } })
    await page.reload()
    // A price reads the same in all three languages, so it can tell when the page is there.
    await page.getByText('520 AED').first().waitFor()
    expect(await faultsOf(page, language)).toEqual([])
    await page.goto('/')
    await page.getByText('590 AED').first().waitFor()
    expect(await faultsOf(page, language)).toEqual([])
    // The labels of the tabs are translated, so they are found by position, counted from 0: 4 is
    // the account, 3 the cart.
    await page.getByRole('tab').nth(4).click()
    await page.getByText('shopper@shop.example').waitFor()
    expect(await faultsOf(page, language)).toEqual([])
    await page.getByRole('tab').nth(3).click()
    const onward = page.getByRole('button', { name: checkout })
    await onward.waitFor()
    expect(await faultsOf(page, language)).toEqual([])
    await onward.click()
    await page.getByRole('textbox').first().waitFor()
    expect(await faultsOf(page, language)).toEqual([])
  })
}

test('Arabic in the middle of a cart turns the app round and leaves the cart as it is', async ({ page }) => {
  await openShop(page)
  await addToCart(page, 'mantel-clock')
  await tab(page, 'Cart').click()
  // The name is given in both languages, so the same locator still finds the total after the
  // change.
  const total = page.getByRole('status', { name: /Total|الإجمالي/ })
  await expect(total).toHaveText('520 AED')
  const clear = page.getByRole('button', { name: 'Clear Cart' })
  // The button starts on the right side of the screen. Under Arabic it has to be within 100 pixels
  // of the left edge, which shows that the page is mirrored and not just translated.
  expect((await clear.boundingBox())!.x).toBeGreaterThan(195)

  await tab(page, 'Account').click()
  await page.getByRole('button', { name: 'Languages' }).click()
  await page.getByRole('button', { name: 'Arabic' }).click()
  await page.getByRole('button', { name: 'العربية', exact: true }).waitFor()
  await page.goBack()
  await tab(page, 'السلة').click()
  await expect(total).toHaveText('520 AED')
  expect((await page.getByRole('button', { name: 'إفراغ السلة' }).boundingBox())!.x).toBeLessThan(100)
})

test('a home page that could not follow into another language does so once the device is online', async ({
  page,
  context,
}) => {
  await openShop(page)
  const titles = page.getByRole('heading', { level: 2 })
  const english = await titles.first().textContent()
  const shop = /config_|plumo\/cache/
  // Both sources of the home page are cut off before the language changes. The app's own texts can
  // still follow, as the German button for another attempt shows.
  await page.route(shop, (route) => route.abort())
  await tab(page, 'Account').click()
  await page.getByRole('button', { name: 'Languages' }).click()
  await page.getByRole('button', { name: 'German' }).click()
  await expect(page.getByRole('button', { name: 'Erneut versuchen' })).toBeVisible()
  await page.goBack()
  await tab(page, 'Startseite').click()
  // The home page keeps its old content rather than going blank.
  await expect(titles.first()).toHaveText(english!)
  // The way is cleared before the device comes back online, since that moment sets off the new
  // attempt.
  await page.unroute(shop)
  await context.setOffline(true)
  await context.setOffline(false)
  await expect(titles.first()).not.toHaveText(english!)
})

test('without a layout in the shopper’s language, the tabs, the home page and the dates of orders speak it all the same', async ({
  page,
}) => {
  await openShop(page)
  await signIn(page)
  await changeShop(page, { settings: { advancedSettings: { DefaultLanguage: 'ru' } } })
  await page.goto('/')
  // The list checks the number and the order of the tabs as well as their words.
  await expect(page.getByRole('tab')).toHaveText(['Главная', 'Категории', 'Поиск', 'Корзина', 'Профиль'])
  await tab(page, 'Главная').click()
  await expect(page.getByRole('button', { name: 'Что вы ищете?' })).toBeVisible()
  await page.goto('/orders')
  // A date is a day followed by a Russian month, short or written out, such as "5 мая"; ма[йя]
  // covers both forms of May.
  await expect(
    page.getByText(/\d+ (янв|февр|мар|апр|ма[йя]|июн|июл|авг|сент|окт|нояб|дек)/).first(),
  ).toBeVisible()
})
