import type { CDPSession, Page } from '@playwright/test'
import type { Measure } from './Measure'
import { newPhone, withStage } from './phone'

async function usedMegabytes(devTools: CDPSession): Promise<number> {
  await devTools.send('HeapProfiler.collectGarbage')
  const { usedSize } = await devTools.send('Runtime.getHeapUsage')
  return usedSize / 1024 ** 2
}

/** Opens products of the home page one after the other, and closes each. */
async function openProducts(page: Page, count: number) {
  const names = page.locator('[data-layout=twoColumn] article > :last-child > button')
  await names.nth(1).waitFor()
  const products = await names.count()
  for (let index = 0; index < count; index++) {
    await names.nth(index % products).dispatchEvent('click')
    await page.getByRole('heading', { level: 1 }).waitFor()
    await page.getByRole('button', { name: 'Back', exact: true }).dispatchEvent('click')
    await page.getByRole('tablist').waitFor()
  }
  await page.waitForTimeout(1000)
}

export function measure(): Promise<Measure[]> {
  return withStage(async (stage) => {
    const { page, devTools } = await newPhone(stage)
    await page.emulateMedia({ reducedMotion: 'reduce' })
    await page.goto(stage.address)
    await page.getByRole('article').first().waitFor()
    // What the first pages bring, the others use again; and the browser goes on compiling for a while.
    await openProducts(page, 50)
    const before = await usedMegabytes(devTools)
    await openProducts(page, 50)
    const kept = (await usedMegabytes(devTools)) - before
    return [{ what: 'Memory that fifty closed pages keep', value: kept, unit: 'MB', goal: 1 }]
  })
}
