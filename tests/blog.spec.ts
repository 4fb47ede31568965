import { expect, test, type Page } from '@playwright/test'
import { openShop } from './openShop'
import { tab } from './shopper'

const scroller = (page: Page) => page.locator('[data-scroller]:visible')
const posts = (page: Page) => scroller(page).locator('[data-list] li')
const heading = (page: Page, name: string) => page.getByRole('heading', { name, level: 1 })

/** Moves a finger across the page, to the left for a number below 0. */
async function swipe(page: Page, way: number, y = 600) {
  const finger = await page.context().newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove', x: number) =>
    finger.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x, y }] })
  await touch('touchStart', 195 - way / 2)
  for (let step = 1; step <= 8; step++) await touch('touchMove', 195 - way / 2 + (way * step) / 8)
  await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
}

test('the blog goes on as it is scrolled; its third post opens, and a swipe leads to the fourth', async ({
  page,
}) => {
  await openShop(page)
  await page.getByRole('button', { name: 'Open navigation menu' }).click()
  await page.getByRole('dialog').getByText('Blog', { exact: true }).click()
  await expect(posts(page)).toHaveCount(10)
  await posts(page).nth(2).getByRole('button', { name: 'The woman who remembers every plant' }).click()
  const third = heading(page, 'The woman who remembers every plant')
  const fourth = heading(page, 'Which tent for whom?')
  await expect(third).toBeInViewport()

  // The code that moves the articles comes a moment later.
  await expect(async () => {
    await swipe(page, -250)
    await expect(fourth).toBeInViewport({ timeout: 1000 })
  }).toPass()
  await page.reload()
  await fourth.waitFor()
  await expect(fourth).toBeInViewport()
  await expect(async () => {
    await swipe(page, 250)
    await expect(third).toBeInViewport({ timeout: 1000 })
  }).toPass()

  await page.goBack()
  await expect(third).toBeHidden()
})

test('a blog whose code is lost on the way comes with "Refresh", which loads the page anew', async ({
  page,
}) => {
  await page.route('**/code/blogServices*', (route) => route.abort())
  await openShop(page)
  await page.goto('/blogs')
  const refresh = page.getByRole('button', { name: 'Refresh' })
  await refresh.waitFor()
  await page.unroute('**/code/blogServices*')
  const reload = page.waitForEvent('domcontentloaded')
  await refresh.click()
  await reload
  await expect(posts(page).first()).toBeVisible()
})

test('an article far back in the blog opens from its address among its neighbours', async ({ page }) => {
  await openShop(page)
  await page.goto('/detail-blog?id=7009&fromBlog=true')
  await expect(heading(page, 'Postcards from the road: three cities, one suitcase')).toBeInViewport()
  await expect(async () => {
    await swipe(page, -250)
    await expect(heading(page, 'Stars for beginners')).toBeInViewport({ timeout: 1000 })
  }).toPass()
})

test('a finger on a wide table moves the table, not the article', async ({ page }) => {
  await openShop(page)
  await page.goto('/detail-blog?id=7003&fromBlog=true')
  const article = heading(page, 'Tea without drama')
  await expect(async () => {
    await swipe(page, -250)
    await expect(article).toBeInViewport({ timeout: 1000 })
  }).toPass()
  const last = page.getByText('Goes with')
  const table = page.getByRole('table').filter({ has: last })
  await table.scrollIntoViewIfNeeded()
  await expect(last).not.toBeInViewport()
  const { y, height } = (await table.boundingBox())!
  await swipe(page, -250, y + height / 2)
  await expect(last).toBeInViewport()
  await expect(table).toBeInViewport()
})

test('what a post brings along runs nothing', async ({ page }) => {
  await openShop(page)
  await page.goto('/detail-blog?id=7113')
  await page.getByText('like this').click()
  await expect(page.getByText('Then pull. If it holds')).toBeVisible()
  await expect(page.locator('body')).not.toHaveAttribute('data-hostile')
  await expect(page.locator('iframe')).toHaveCount(0)
})

test('tabs show the news and pages of the shop; a page that is gone says so', async ({ page }) => {
  const data = Buffer.from('<h1>Täglich offen</h1><script>parent.document.title = "taken"</script>').toString(
    'base64',
  )
  await openShop(page, {
    layout: {
      TabBar: [
        { layout: 'home', label: 'Home', icon: 'home' },
        { layout: 'blog', label: 'News', icon: 'book_open', limit: 5 },
        { layout: 'postScreen', label: 'About', icon: 'info', pageId: 25501 },
        { layout: 'postScreen', label: 'Gone', icon: 'info', pageId: 1 },
        { layout: 'html', label: 'Hours', icon: 'clock', data },
        {
          layout: 'page',
          label: 'Terms',
          title: 'Terms',
          icon: 'globe',
          url: new URL('/terms', test.info().project.use.baseURL).href,
        },
      ],
    },
  })
  await tab(page, 'About').click()
  await expect(page.getByRole('heading', { name: 'What we believe' })).toBeVisible()
  await tab(page, 'Gone').click()
  await expect(page.getByText('this page no longer exists')).toBeVisible()
  await tab(page, 'Hours').click()
  await expect(page.frameLocator('iframe[title="Hours"]').getByText('Täglich offen')).toBeVisible()
  await expect(page).not.toHaveTitle('taken')

  await tab(page, 'Terms').click()
  await expect(page.frameLocator('iframe[title="Terms"]').getByText('You order, we confirm')).toBeVisible()

  await tab(page, 'News').click()
  await expect(posts(page)).toHaveCount(5)
  await posts(page).nth(2).getByRole('button').click()
  await expect(heading(page, 'The woman who remembers every plant')).toBeInViewport()
})
