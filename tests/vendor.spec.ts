import { expect, test } from '@playwright/test'
import { openShop, signIn } from './openShop'

test('the owner of a store adds a product, which the shop keeps until it is published', async ({ page }) => {
  await openShop(page)
  await signIn(page, 'vendor')
  await page.getByRole('button', { name: 'My Products' }).click()
  await page.getByRole('button', { name: 'Create Product' }).click()
  const post = page.getByRole('button', { name: 'Post Product' })
  const name = page.getByLabel('Product name')
  await post.click()
  await expect(name).toHaveAccessibleDescription('Please enter the product name')
  await name.fill('Moss Pillow')
  await page.getByLabel('Regular price').fill('40')
  await page.getByLabel('Sale price').fill('45')
  await post.click()
  await expect(page.getByText('Please choose category')).toBeVisible()
  await expect(page.getByLabel('Sale price')).toHaveAccessibleDescription(/lower/)
  await page.getByLabel('Sale price').fill('32,5')
  await page.getByRole('button', { name: 'Categories' }).click()
  await page.getByRole('radio').first().check()

  await page.getByRole('button', { name: 'Adding your image' }).click()
  const chooser = page.waitForEvent('filechooser')
  await page.getByRole('button', { name: 'Gallery' }).click()
  await (await chooser).setFiles('public/assets/images/logo.png')
  await expect(page.getByText(/only pictures with a web address/)).toBeVisible()

  const posted = page.waitForRequest('**/plumo_multi_vendor/product')
  await post.dblclick()
  expect((await posted).postDataJSON()).toMatchObject({ regular_price: 40, sale_price: 32.5, image_ids: [] })
  await expect(page.getByText('Moss Pillow').first()).toBeVisible()
  await expect(page.getByRole('heading', { name: 'My Products' })).toBeVisible()

  await page.goBack()
  await page.getByRole('button', { name: 'Shop Orders' }).click()
  await expect(page.getByText(/Order No/).first()).toBeVisible()
})
