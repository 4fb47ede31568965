import { expect, test } from '@playwright/test'
import { openShop } from './openShop'
import { addButton, signIn, tab } from './shopper'

test('a changed profile is there after a reload, and a new password needs the present one', async ({
  page,
}) => {
  await openShop(page)
  await signIn(page)
  await page.getByRole('button', { name: 'Update Profile' }).click()
  const update = page.getByRole('button', { name: 'Update', exact: true })
  await page.getByLabel('Display name').fill('Alex M.')
  await page.getByLabel('URL').fill('https://alex.example')
  await page.getByRole('textbox', { name: 'New Password' }).fill('a better one')
  await update.click()
  const current = page.getByRole('textbox', { name: 'Current Password' })
  await expect(current).toHaveAccessibleDescription('Enter your password')
  await current.fill('wrong')
  await update.click()
  await expect(current).toHaveAccessibleDescription('Your current password is incorrect.')

  await current.fill('shopper')
  await update.dblclick()
  await expect(page.getByRole('heading', { name: 'Alex M.' })).toBeVisible()
  await page.reload()
  await tab(page, 'Account').click()
  await expect(page.getByRole('heading', { name: 'Alex M.' })).toBeVisible()
  await page.getByRole('button', { name: 'Update Profile' }).click()
  await expect(page.getByLabel('URL')).toHaveValue('https://alex.example')
})

test('what was typed and not sent outlasts a reload, but neither its page nor its shopper', async ({
  page,
  context,
}) => {
  await openShop(page)
  await signIn(page)
  const name = page.getByLabel('Display name')
  const password = page.getByRole('textbox', { name: 'New Password' })
  const type = async () => {
    await page.getByRole('button', { name: 'Update Profile' }).click()
    await name.fill('Alex the Second')
    await password.fill('a better one')
  }
  await type()
  await page.reload()
  await expect(name).toHaveValue('Alex the Second')
  await expect(password).toHaveValue('')
  await page.getByRole('button', { name: 'Back' }).click()
  await tab(page, 'Account').waitFor()
  await page.reload()
  await tab(page, 'Account').click()
  await page.getByRole('button', { name: 'Update Profile' }).click()
  await expect(name).toHaveValue('Alex Marlow')

  await name.fill('Alex the Third')
  await page.goto('/')
  await tab(page, 'Account').click()
  await page.getByRole('button', { name: 'Sign Out' }).click()
  await signIn(page, 'vendor')
  await page.getByRole('button', { name: 'Update Profile' }).click()
  await expect(name).toHaveValue('Mara Lindqvist')

  // Somebody else signs in while this window shows another website.
  await name.fill('Mara the Second')
  await page.goto('about:blank')
  const other = await context.newPage()
  await other.goto('/')
  await tab(other, 'Account').click()
  await other.getByRole('button', { name: 'Sign Out' }).click()
  await signIn(other)
  await page.goBack()
  await expect(name).toHaveValue('Alex Marlow')
})

test('after a sign-out no window shows what belongs to the shopper, and the cart stays', async ({
  page,
  context,
}) => {
  await openShop(page, { settings: { advancedSettings: { EnablePointReward: true } } })
  await addButton(page).click()
  await signIn(page)
  const other = await context.newPage()
  await other.goto('/')
  await tab(other, 'Account').click()
  await other.getByRole('button', { name: 'My points' }).click()
  const event = other.getByText('Welcome to the shop')
  await expect(event).toBeVisible()

  await page.getByRole('button', { name: 'Sign Out' }).click()
  await expect(event).toHaveCount(0)
  await other.getByRole('button', { name: 'Sign In' }).last().waitFor()
  await expect(page.getByRole('button', { name: 'Order History' })).toHaveCount(0)
  await tab(page, 'Cart').click()
  await expect(page.getByRole('button', { name: 'Checkout' })).toBeVisible()
})
