/*
 * Loads two addresses of the shop as scripts inside the app and expects the browser to refuse
 * both.
 */
import { expect, test } from '@playwright/test'
import { openShop } from './openShop'

test('what somebody has uploaded to the shop, or has it answer, never runs in the app', async ({ page }) => {
  const script = { contentType: 'text/javascript', body: 'document.title = "taken over"' }
  // Both addresses get working JavaScript with a script's content type, so a refusal can't come
  // from a missing file or a wrong type.
  await page.route(/notes\.txt|_jsonp/, (route) => route.fulfill(script))
  await openShop(page)
  for (const address of ['/wp-content/uploads/notes.txt', '/wp-json/?_jsonp=alert']) {
    const outcome = await page.evaluate(
      (src) =>
        new Promise((resolve) => {
          const script = Object.assign(document.createElement('script'), { src })
          script.onload = () => resolve('ran')
          script.onerror = () => resolve('refused')
          document.head.append(script)
        }),
      address,
    )
    expect(outcome).toBe('refused')
  }
  await expect(page).not.toHaveTitle('taken over')
})
