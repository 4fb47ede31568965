import type { Page } from '@playwright/test'
import { median, repeat, type Measure } from './Measure'
import { fetchedAll, newPhone, slowLine, slowProcessor, tapped, withStage, type Stage } from './phone'

async function signIn(page: Page) {
  await page.getByRole('tab', { name: 'Account' }).tap()
  await page.getByRole('button', { name: 'Sign In' }).tap()
  await page.getByLabel('Username').fill('shopper')
  await page.getByRole('textbox', { name: 'Password' }).fill('shopper')
  await page.keyboard.press('Enter')
  await page.getByRole('heading', { name: 'Alex Marlow' }).waitFor()
}

/** From the home page to the payment: how long each tap waits for its answer. */
async function visit(stage: Stage) {
  const phone = await newPhone(stage)
  const { page, devTools, close } = phone
  await page.goto(stage.address)
  await signIn(page)
  await page.getByRole('tab', { name: 'Home' }).tap()
  // The other screens are fetched ahead after a moment.
  await page.waitForTimeout(3000)
  await fetchedAll(page)
  await slowProcessor(devTools)
  await slowLine(devTools)

  const times: Record<string, number> = {}
  times['Tap to the categories'] = await tapped(phone, page.getByRole('tab', { name: 'Categories' }), [
    { selector: 'h1', texts: ['Categories'] },
  ])
  await page.waitForTimeout(1000)
  times['Tap to a category'] = await tapped(phone, page.getByRole('button', { name: 'Beauty' }), [
    { selector: 'h1', texts: ['Beauty'] },
  ])
  await page.waitForTimeout(1000)
  await page.getByRole('button', { name: 'Back', exact: true }).tap()
  await page.getByRole('tab', { name: 'Home' }).tap()
  await page.waitForTimeout(1000)
  const card = page.getByRole('article').first()
  const name = await card.getByRole('button').last().innerText()
  const price = /[\d,.]+ AED/.exec(await card.innerText())?.[0] ?? ''
  times['Tap to a product: picture, name and price'] = await tapped(phone, card.getByRole('button').last(), [
    { selector: 'h1', texts: [name] },
    // The card's picture flies there, and stands in for the larger one that the page asks for.
    { selector: '[data-layer] > div > img, [data-picture] img' },
    { selector: '[data-scroller]', texts: [name, price] },
  ])
  await page.waitForTimeout(1000)
  times['Tap to add to the cart'] = await tapped(
    phone,
    page.getByRole('button', { name: 'Add To Cart', exact: true }),
    [{ selector: 'output', texts: [name] }],
  )
  await page.waitForTimeout(1000)
  times['Tap back to the home page'] = await tapped(
    phone,
    page.getByRole('button', { name: 'Back', exact: true }),
    [{ selector: '[role=tablist]' }],
  )
  await page.waitForTimeout(1000)
  times['Tap to the cart'] = await tapped(phone, page.getByRole('tab', { name: 'Cart' }), [
    { selector: 'h1', texts: ['My Cart'] },
    { selector: 'article', texts: [name] },
  ])
  await page.waitForTimeout(1000)
  times['Tap to the checkout'] = await tapped(phone, page.getByRole('button', { name: 'Checkout' }), [
    { selector: 'h1', texts: ['Checkout'] },
  ])
  for (const [index, step] of ['Shipping', 'Review', 'Payment'].entries()) {
    const next = page.getByRole('button', { name: `Continue to ${step}` })
    await next.waitFor()
    await page.waitForTimeout(1000)
    times[`Tap to the checkout: ${step}`] = await tapped(phone, next, [
      { selector: `button:nth-child(${index + 2})[aria-current=step]` },
    ])
  }
  await close()
  return times
}

/** Somebody in a hurry taps a product two seconds after the first one shows. */
async function hurry(stage: Stage) {
  const phone = await newPhone(stage)
  const { page, devTools, close } = phone
  await slowProcessor(devTools)
  await slowLine(devTools)
  await page.goto(stage.address, { waitUntil: 'commit' })
  const card = page.getByRole('article').first().getByRole('button').last()
  await card.waitFor()
  await page.waitForTimeout(2000)
  const name = await card.innerText()
  const time = await tapped(phone, card, [{ selector: 'h1', texts: [name] }])
  await close()
  return time
}

export function measure(): Promise<Measure[]> {
  return withStage(async (stage) => {
    const hurried = await repeat(5, () => hurry(stage))
    const visits = await repeat(5, () => visit(stage))
    return [
      { what: 'Tap to a product, in a hurry', value: median(hurried), unit: 'ms', goal: 150 },
      ...Object.keys(visits[0] ?? {}).map((what) => ({
        what,
        value: median(visits.map((times) => times[what] ?? Number.NaN)),
        unit: 'ms' as const,
        goal: 100,
      })),
    ]
  })
}
