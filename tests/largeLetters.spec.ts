import { expect, test, type Page } from '@playwright/test'
import { changeShop, openShop } from './openShop'
import { openProduct, signIn, tab } from './shopper'

/** Texts on the screen whose first line shows in part, in a box that doesn't scroll. */
function cutTexts(page: Page): Promise<string[]> {
  return page.evaluate(() => {
    const cut: string[] = []
    const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT)
    while (texts.nextNode()) {
      const text = document.createRange()
      text.selectNodeContents(texts.currentNode)
      const [line] = text.getClientRects()
      let box = texts.currentNode.parentElement
      while (line && line.top < innerHeight && box && getComputedStyle(box).overflowY !== 'auto') {
        const { top, bottom } = box.getBoundingClientRect()
        const hidden = Math.max(top - line.top, line.bottom - bottom) / line.height
        if (getComputedStyle(box).overflowY !== 'visible' && hidden > 0.2 && hidden < 1)
          cut.push(String(text))
        box = box.parentElement
      }
    }
    return cut
  })
}

/** Words that go on in the next line without a hyphen. */
function tornWords(page: Page): Promise<string[]> {
  return page.evaluate(() => {
    const torn: string[] = []
    const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT)
    while (texts.nextNode()) {
      const text = texts.currentNode
      for (const { 0: word, index } of (text.nodeValue ?? '').matchAll(/[\p{L}’]+/gu)) {
        const range = document.createRange()
        range.setStart(text, index)
        range.setEnd(text, index + word.length)
        const { width, height } = range.getBoundingClientRect()
        if (width && height > range.getClientRects()[0]!.height * 1.5) torn.push(word)
      }
    }
    return torn
  })
}

test('letters of twice their size are cut off nowhere', async ({ page }) => {
  await openShop(page)
  const enlarge = () => page.addStyleTag({ content: 'html { font-size: 200% }' })
  await enlarge()
  await expect(page.getByText('590 AED').first()).toBeVisible()
  expect(await cutTexts(page)).toEqual([])

  await openProduct(page, 'electric-guitar-vesper')
  await enlarge()
  await page.getByRole('button', { name: 'Add To Cart', exact: true }).click()
  // The edge of the screen cuts the notice off while it comes in.
  await expect.poll(() => cutTexts(page)).toEqual([])
  await page.getByRole('button', { name: 'Back' }).click()
  await tab(page, 'Cart').click()
  await page.getByLabel('Coupon code').fill('harbour50')
  await page.keyboard.press('Enter')
  await expect(page.getByRole('button', { name: 'Remove: harbour50' })).toBeVisible()
  expect(await cutTexts(page)).toEqual([])
  const cart = page.locator('[data-scroller]:visible')
  expect(await cart.evaluate(({ scrollWidth, clientWidth }) => scrollWidth - clientWidth)).toBe(0)

  await page.setViewportSize({ width: 360, height: 740 })
  const total = await page.getByRole('status', { name: 'Total' }).boundingBox()
  expect(total!.y, 'what stays on the screen leaves room for the rest').toBeGreaterThan(560)
})

test('long words stay on the screen', async ({ page }) => {
  await openShop(page)
  await changeShop(page, { settings: { advancedSettings: { DefaultLanguage: 'de' } } })
  const ends = async (name: string) => {
    const { x, width } = (await page.getByRole('button', { name, exact: true }).boundingBox())!
    return x + width
  }
  await page.goto('/products?category=19')
  await page.addStyleTag({ content: 'html { font-size: 200% }' })
  await page.getByRole('button', { name: 'Filter', exact: true }).click()
  await expect.poll(() => ends('Anwenden')).toBeLessThanOrEqual(390)
  expect(await ends('Zurücksetzen')).toBeLessThanOrEqual(390)
  expect(await cutTexts(page)).toEqual([])
})

test('long words have room on the smallest phones', async ({ page }) => {
  await page.setViewportSize({ width: 360, height: 740 })
  await openShop(page)
  await signIn(page)
  await changeShop(page, { settings: { advancedSettings: { DefaultLanguage: 'ru' } } })
  await page.goto('/order-detail?id=5104')
  await page.addStyleTag({ content: 'html { font-size: 200% }' })
  const status = page.getByText('Обрабатывается').first()
  await expect(status).toBeVisible()
  expect(await status.evaluate(({ scrollWidth, clientWidth }) => scrollWidth - clientWidth)).toBe(0)
  const order = page.locator('[data-scroller]:visible')
  expect(await order.evaluate(({ scrollWidth, clientWidth }) => scrollWidth - clientWidth)).toBe(0)

  await openProduct(page, 'the-breakfast-table')
  await page.addStyleTag({ content: 'html { font-size: 200% }' })
  const part = page.getByText('Butter Croissants').first()
  await expect(part).toBeVisible()
  expect(await part.evaluate(({ scrollWidth, clientWidth }) => scrollWidth - clientWidth)).toBe(0)

  await page.goto('/')
  await page.addStyleTag({ content: 'html { font-size: 200% }' })
  await tab(page, 'Профиль').click()
  await expect(page.getByText('Получать уведомления')).toBeVisible()
  expect(await tornWords(page)).not.toContain('уведомления')
})

test('no word is torn where categories and products stand in columns', async ({ page }) => {
  await openShop(page)
  for (const categoryLayout of ['grid', 'column', 'sideMenu', 'sideMenuWithSub']) {
    await changeShop(page, { layout: { TabBar: { category: { categoryLayout } } } })
    await page.goto('/')
    await page.addStyleTag({ content: 'html { font-size: 200% }' })
    await tab(page, 'Categories').click()
    await page.getByRole('button', { name: 'Accessories' }).filter({ visible: true }).waitFor()
    expect(await tornWords(page), categoryLayout).toEqual([])
  }
  for (const ProductListLayout of ['columns', 'pinterest']) {
    await changeShop(page, { layout: { Setting: { ProductListLayout } } })
    await page.goto('/products?category=19')
    await page.addStyleTag({ content: 'html { font-size: 200% }' })
    await page.getByText('Fisherman’s Knit Jacket').waitFor()
    expect(await tornWords(page), ProductListLayout).toEqual([])
  }
})
