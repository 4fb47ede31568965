import { expect, test, type Page } from '@playwright/test'
import { openShop, signIn, tab } from './openShop'

test('a wrong password is told beside its field, and the right one signs in once', async ({ page }) => {
  await openShop(page)
  await tab(page, 'Account').click()
  await page.getByRole('button', { name: 'Sign In' }).click()
  const password = page.getByRole('textbox', { name: 'Password' })
  const submit = page.locator('form').getByRole('button', { name: 'Sign In' })
  await submit.click()
  await expect(page.getByLabel('Username')).toHaveAccessibleDescription('Username/Email is empty')

  await page.getByLabel('Username').fill(' shopper ')
  await password.fill('wrong')
  await submit.click()
  await expect(password).toHaveAccessibleDescription('Invalid username and/or password.')

  const asked: string[] = []
  page.on('request', (request) => asked.push(new URL(request.url()).pathname))
  await password.fill('shopper')
  await submit.dblclick()
  await expect(page.getByRole('heading', { name: 'Alex Marlow' })).toBeVisible()
  expect(asked.filter((path) => path.includes('generate_auth_cookie'))).toHaveLength(1)
})

test('a sign-in lasts until the shopper signs out, in every window', async ({ page, context }) => {
  const other = await context.newPage()
  await openShop(page)
  await other.goto('/')
  await tab(other, 'Account').click()
  await signIn(page)
  await expect(other.getByRole('heading', { name: 'Alex Marlow' })).toBeVisible()
  await page.reload()
  await tab(page, 'Account').click()
  await page.getByRole('button', { name: 'Logout' }).click()
  for (const window of [page, other])
    await expect(window.getByRole('button', { name: 'Sign In' })).toBeVisible()
  await page.reload()
  await tab(page, 'Account').click()
  await expect(page.getByRole('button', { name: 'Sign In' })).toBeVisible()
})

test('what was typed in the checkout goes with the shopper, also from another window', async ({
  page,
  context,
}) => {
  const other = await context.newPage()
  await openShop(page)
  await signIn(page)
  const openStreet = async (window: Page) => {
    await tab(window, 'Cart').click()
    await window.getByRole('button', { name: 'Checkout' }).click()
    const street = window.getByLabel('Street Name')
    await expect(street).toHaveValue(/./)
    return street
  }
  await other.goto('/')
  await other
    .getByRole('button', { name: /^Add To Cart/ })
    .first()
    .click()
  await (await openStreet(other)).fill('Old Lane 1')
  await page.getByRole('button', { name: 'Logout' }).click()
  await expect(other.getByRole('heading', { name: 'Login to your account' })).toBeVisible()
  await signIn(page)
  await expect(await openStreet(page)).not.toHaveValue('Old Lane 1')
})
