import { median, repeat, type Measure } from './Measure'
import { fetchedAll, newPhone, pressed, slowProcessor, tapped, withStage, type Stage } from './phone'

async function typeLetters(stage: Stage): Promise<number> {
  const phone = await newPhone(stage)
  const { page, devTools, close } = phone
  await page.goto(stage.address)
  await page.getByRole('tab', { name: 'Search' }).tap()
  await page.getByRole('searchbox').tap()
  await fetchedAll(page)
  await slowProcessor(devTools)
  const times: number[] = []
  for (const word of ['l', 'li', 'lin', 'line', 'linen']) {
    times.push(await pressed(phone, word.slice(-1), [{ selector: 'input[type=search]', texts: [word] }]))
    // A quick typist: suggestions and results arrive meanwhile.
    await page.waitForTimeout(200)
  }
  await close()
  return median(times)
}

/** The phone app has its files at hand. */
async function chooseLanguage(stage: Stage): Promise<number> {
  const phone = await newPhone(stage)
  const { page, devTools, close } = phone
  await page.goto(stage.address)
  await page.getByRole('tab', { name: 'Account' }).tap()
  await page.getByRole('button', { name: 'Language' }).tap()
  await fetchedAll(page)
  await slowProcessor(devTools)
  const time = await tapped(phone, page.getByRole('button', { name: 'German' }), [
    { selector: 'h1', texts: ['Sprache'] },
  ])
  await close()
  return time
}

export function measure(): Promise<Measure[]> {
  return withStage(async (stage) => [
    {
      what: 'A typed letter',
      value: median(await repeat(5, () => typeLetters(stage))),
      unit: 'ms',
      goal: 50,
    },
    {
      what: 'Another language',
      value: median(await repeat(5, () => chooseLanguage(stage))),
      unit: 'ms',
      goal: 200,
    },
  ])
}
