import { expect, test, type Page } from '@playwright/test'
import { openShop } from './openShop'
import { signIn, tab } from './shopper'

/** Sends a message to the phone that the page plays. */
const send = (page: Page, message: object) => page.request.post('/demo-shop/push', { data: message })

async function openPhone(page: Page) {
  const listens = page.waitForResponse('**/cloud/live')
  await openShop(page)
  await listens
}

test('a message that is tapped while the app is closed opens what it offers', async ({ page }) => {
  await openPhone(page)
  const card = page.getByRole('article').getByRole('button', { name: 'Enamel Teapot', exact: true })
  await card.first().click()
  await expect(page).toHaveURL(/product-detail\?id=\d+/)
  const id = new URL(page.url()).searchParams.get('id')

  await page.goto('about:blank')
  // One of them is sold no longer.
  await send(page, {
    title: 'Sale',
    body: 'Today only',
    data: { products: ` ${id},999999, x` },
    isTapped: true,
  })
  await page.goto('/')
  await page.waitForURL(`**/product-detail?id=${id}`)
  await expect(page.getByRole('heading', { name: 'Enamel Teapot' }).last()).toBeVisible()

  await page.goto('about:blank')
  await send(page, { title: 'News', body: 'We have moved', isTapped: true })
  await page.goto('/')
  await page.getByRole('heading', { name: 'Notifications' }).waitFor()
  await expect(page.getByRole('listitem')).toContainText(['News', 'Sale'])
})

test('a message that comes while the list is open leaves the others what they are', async ({ page }) => {
  await openPhone(page)
  await send(page, { title: 'First', body: 'One' })
  await page.getByRole('button', { name: 'Show Details' }).click()
  await page.getByRole('button', { name: /^First/ }).click()
  await expect(page.getByRole('dialog')).toContainText('One')
  await send(page, { title: 'Second', body: 'Two' })
  await expect(page.getByText('Second')).not.toHaveCount(0)
  await page.getByRole('dialog').getByRole('button', { name: 'Remove' }).click()
  await expect(page.getByRole('listitem')).toHaveText([/Second/])
})

test('whoever switches messages off gets none, also after a reload, until they want them again', async ({
  page,
}) => {
  await openPhone(page)
  const wish = page.getByRole('switch', { name: 'Get Notifications' })
  const open = async () => {
    await page.goto('/')
    await tab(page, 'Account').click()
  }
  await open()
  const isOff = page.waitForResponse('**/cloud/forget-phone')
  await wish.click()
  await isOff
  await send(page, { title: 'Sale', body: 'Not for you' })
  await open()
  await expect(wish).not.toBeChecked()
  await send(page, { title: 'Sale', body: 'Not for you' })
  const isOn = page.waitForResponse('**/cloud/live')
  await wish.click()
  await isOn
  await send(page, { title: 'Sale', body: 'Only today' })
  await expect(page.getByRole('status').getByText('Only today')).toBeVisible()
  await page.getByRole('button', { name: 'Notifications', exact: false }).click()
  await expect(page.getByRole('listitem')).toHaveText([/Only today/])
})

test('a word of a chat shows to nobody who is signed out', async ({ page }) => {
  await openPhone(page)
  const chatWord = { title: 'Help', body: 'It is on its way', data: { chatWith: 'help@shop.test' } }
  const sendChatWord = async () => {
    const handled = page.waitForResponse('**/cloud/confirm-message')
    await send(page, chatWord)
    await handled
  }
  await sendChatWord()
  await expect(page.getByText(chatWord.body)).toHaveCount(0)
  await signIn(page)
  await sendChatWord()
  await expect(page.getByRole('status').getByText(chatWord.body)).toBeVisible()
})

test('a lost connection is told until it is back', async ({ page, context }) => {
  await openShop(page)
  const notice = page.getByRole('status').getByText('No internet connection')
  await context.setOffline(true)
  await expect(notice).toBeVisible()
  await context.setOffline(false)
  await expect(notice).toBeHidden()
})
