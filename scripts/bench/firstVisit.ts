import { median, repeat, type Measure } from './Measure'
import { newPhone, opened, slowLine, slowProcessor, withStage, type Stage } from './phone'

/** A first visit: nothing of the app is there yet. */
async function visit(stage: Stage) {
  const { page, devTools, close } = await newPhone(stage)
  await slowProcessor(devTools)
  await slowLine(devTools)
  await page.goto(stage.address, { waitUntil: 'commit' })
  const [home, product] = await Promise.all([
    opened(page, [{ selector: '[role=tablist]' }]),
    opened(page, [{ selector: 'article img' }]),
  ])
  const code = await page.evaluate(
    (shown) =>
      (performance.getEntriesByType('resource') as PerformanceResourceTiming[])
        .filter(({ name, responseEnd }) => name.endsWith('.js') && responseEnd < shown)
        .reduce((sum, { encodedBodySize }) => sum + encodedBodySize, 0),
    home,
  )
  await close()
  return { home, product, code: code / 1000 }
}

export function measure(): Promise<Measure[]> {
  return withStage(async (stage) => {
    const visits = await repeat(5, () => visit(stage))
    const middle = (key: keyof (typeof visits)[0]) => median(visits.map((one) => one[key]))
    return [
      { what: 'JavaScript before the home page, compressed', value: middle('code'), unit: 'KB', goal: 150 },
      { what: 'First visit until the home page shows', value: middle('home'), unit: 'ms' },
      { what: 'First visit until a product shows', value: middle('product'), unit: 'ms', goal: 1500 },
    ]
  })
}
