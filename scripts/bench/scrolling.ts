import { median, repeat, type Measure } from './Measure'
import { newPhone, slowProcessor, withStage, type Stage } from './phone'

/** Runs in the page: counts the frames that are left out until the list comes to rest. */
function countDroppedFrames(): Promise<number> {
  return new Promise((resolve, reject) => {
    setTimeout(() => reject(new Error('The list has not been scrolled')), 20_000)
    const frame = 1000 / 60
    let dropped = 0
    let last: number | undefined
    const next = (time: number) => {
      if (last !== undefined) dropped += Math.max(0, Math.round((time - last) / frame) - 1)
      last = time
      requestAnimationFrame(next)
    }
    requestAnimationFrame(next)
    addEventListener('scrollend', () => resolve(dropped), { capture: true, once: true })
  })
}

/** Swipes down the home page like a shopper in a hurry. */
async function scrollHome(stage: Stage): Promise<number> {
  const { page, devTools, close } = await newPhone(stage)
  await page.goto(stage.address)
  await page.getByRole('article').first().waitFor()
  await page.waitForLoadState('networkidle')
  await slowProcessor(devTools)
  const dropped = page.evaluate(countDroppedFrames)
  await devTools.send('Input.synthesizeScrollGesture', {
    x: 195,
    y: 600,
    yDistance: -4000,
    speed: 2000,
    // Headless browsers scroll by the wheel alone when they are asked for a gesture.
    gestureSourceType: 'mouse',
  })
  const count = await dropped
  await close()
  return count
}

export function measure(): Promise<Measure[]> {
  return withStage(async (stage) => [
    {
      what: 'Dropped while the home page scrolls',
      value: median(await repeat(5, () => scrollHome(stage))),
      unit: 'frames',
      goal: 0,
    },
    { what: 'Dropped while a list of 500 products scrolls', unit: 'frames', goal: 0 },
  ])
}
