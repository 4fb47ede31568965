import { expect, test, type Page } from '@playwright/test'
import { openShop } from './openShop'
import { tab } from './shopper'

const scrolled = (page: Page) =>
  page.locator('[data-scroller]:visible').evaluate((scroller) => scroller.scrollTop)

test('tabs and pages stay as they were left, and a page opens again after a reload', async ({ page }) => {
  await openShop(page)
  // Other sections have it, too: which card is the first one changes while they load.
  const card = page.locator('[data-layout=twoColumn] article', { hasText: 'Enamel Teapot' })
  await card.evaluate((element) => element.scrollIntoView({ block: 'center' }))
  // While the page still comes, a click scrolls to get at its target.
  await card.getByText('Enamel Teapot').click({ trial: true })
  expect(await scrolled(page)).toBeGreaterThan(0)
  // Rows above can still change their height. What the shopper sees stays where it is.
  const top = async () => (await card.boundingBox())?.y ?? 0
  const place = await top()
  const isInPlace = () => expect.poll(async () => Math.abs((await top()) - place)).toBeLessThan(2)
  const product = page.getByRole('heading', { name: 'Enamel Teapot', level: 1 })

  // Where the card still moves by a part of a pixel, a click would scroll the page and try again.
  await card.getByText('Enamel Teapot').click({ scroll: 'none' })
  await expect(product).toBeVisible()
  await page.goBack()
  await expect(card).toBeInViewport()
  await isInPlace()
  await page.goForward()
  await expect(product).toBeVisible()
  await page.goBack()

  await tab(page, 'Cart').click()
  await expect(card).toBeHidden()
  await tab(page, 'Home').click()
  await isInPlace()

  await card.getByText('Enamel Teapot').click()
  await expect(page).toHaveURL(/\/product-detail\?id=\d+$/)
  await page.reload()
  await expect(product).toBeVisible()
  await page.goBack()
  await expect(tab(page, 'Home')).toHaveAttribute('aria-selected', 'true')
})

test('the way back leads to the first tab, also after a reload, then asks before it leaves', async ({
  page,
}) => {
  await openShop(page)
  await tab(page, 'Search').click()
  await page.reload()
  await expect(tab(page, 'Search')).toHaveAttribute('aria-selected', 'true')
  await page.goBack()
  await expect(tab(page, 'Home')).toHaveAttribute('aria-selected', 'true')
  await page.goForward()
  await expect(tab(page, 'Search')).toHaveAttribute('aria-selected', 'true')
  await page.goBack()
  await expect(tab(page, 'Home')).toHaveAttribute('aria-selected', 'true')
  await page.goBack()
  const question = page.getByRole('dialog', { name: 'Are you sure?' })
  await question.getByRole('button', { name: 'No' }).click()
  await expect(question).toBeHidden()
  await expect(tab(page, 'Home')).toBeVisible()

  const leave = async () => {
    await page.goBack()
    await question.getByRole('button', { name: 'Yes' }).click()
  }
  // Nothing lies before the app in this tab, and no page may close it.
  await leave()
  await expect(page).toHaveURL('about:blank')
  await page.goto('/about-us')
  await page.goto('/')
  await tab(page, 'Home').waitFor()
  await leave()
  await expect(page).toHaveURL('/about-us')
})

test('a product page stays in its tab where the tab bar always shows, also after a reload', async ({
  page,
}) => {
  await openShop(page, { settings: { advancedSettings: { AlwaysShowTabBar: true } } })
  await page.getByText('Enamel Teapot').first().click()
  const product = page.getByRole('heading', { name: 'Enamel Teapot', level: 1 })
  await expect(product).toBeVisible()
  await expect(tab(page, 'Home')).toBeVisible()
  await page.reload()
  await expect(product).toBeVisible()
  await expect(tab(page, 'Home')).toBeVisible()
  await page.goBack()
  await expect(product).toBeHidden()
})

test('the address of a blog post opens it; one that is gone leads home', async ({ page }) => {
  await openShop(page)
  await page.goto('/detail-blog?id=7001')
  await expect(page.getByRole('heading', { name: 'A morning at North Bench', level: 1 })).toBeVisible()
  await page.goto('/detail-blog?id=1')
  await page.getByRole('button', { name: 'Go back to home page' }).click()
  await expect(tab(page, 'Home')).toBeVisible()
  await expect(page).toHaveURL('/')
})

test("a friend's link opens its page at the first visit, the way back leads to the friend, and nothing introduces the app later", async ({
  page,
}) => {
  const { testId, project } = test.info()
  await page.context().addCookies([{ name: 'demo-shop', value: testId, url: project.use.baseURL! }])
  await page.goto('/about-us')
  await page.goto('/detail-blog?id=7001')
  const post = page.getByRole('heading', { name: 'A morning at North Bench', level: 1 })
  await expect(post).toBeVisible()
  await page.reload()
  await expect(post).toBeVisible()
  await page.goBack()
  await expect(page).toHaveURL('/about-us')
  await page.goForward()
  await page.getByRole('button', { name: 'Back' }).click()
  await expect(tab(page, 'Home')).toBeVisible()
  await tab(page, 'Search').click()
  await page.goBack()
  await expect(tab(page, 'Home')).toHaveAttribute('aria-selected', 'true')
  await page.goBack()
  await expect(page).toHaveURL('/about-us')
  await page.goto('/')
  await expect(tab(page, 'Home')).toBeVisible()
})
