import { fetchAnew } from './http/fetchAnew'
import { tabItems } from './storage/tabItems'
import { MINUTE } from './tools/milliseconds'
import { pause, pauseOrOnline } from './tools/pause'

declare global {
  /** The app's script has come. */
  var hasStarted: boolean | undefined
  /** For the app's script, which lacks the rest of the app. Only a built page has it. */
  var reopenPage: (() => void) | undefined
}

/** How long this window waits before it asks whether the page can open anew, in milliseconds. */
const waitItem = 'reopenWait'
let isReopening = false

const hasLook = () =>
  Boolean(document.querySelector<HTMLLinkElement>('link[rel=stylesheet]')?.sheet?.cssRules.length)
const isShown = () => hasLook() && document.getElementById('root')?.hasChildNodes()

/** Sees to it that the app starts. Once it shows, it takes care of its files by itself. */
export async function watchStart(): Promise<void> {
  globalThis.reopenPage = () => void reopenPage()
  const check = () => {
    if (!globalThis.hasStarted || !hasLook()) void reopenPage()
  }
  if (document.readyState === 'complete') check()
  else addEventListener('load', check)
  // A file may neither come nor fail. On the slowest of lines another one comes within a minute.
  const countFiles = () => performance.getEntriesByType('resource').length
  for (let before = -1; before < countFiles(); await pause(MINUTE)) before = countFiles()
  if (isShown()) tabItems.set(waitItem)
  else void reopenPage()
}

/**
 * Opens the page anew when it lacks a file without which the app can't start: the connection was lost for a moment, or the
 * server has a new build. Until the server has all files the splash stays: a reload could end in an error of the browser.
 */
async function reopenPage(): Promise<void> {
  if (isReopening) return
  isReopening = true
  let wait = Number(tabItems.get(waitItem) ?? 1000)
  do {
    await pauseOrOnline(wait)
    // An owner may be uploading the new build: phones ask less and less often, and not all in the same second.
    wait = Math.min(wait * (1.2 + Math.random()), MINUTE)
  } while (!(await isServed().catch(() => false)))
  tabItems.set(waitItem, String(wait))
  if (!isShown()) location.reload()
}

async function isServed(): Promise<boolean> {
  const page = await fetchAnew(document.baseURI)
  const files = [...(await page.text()).matchAll(/(?:src|href)="([^"]+\.(?:js|css))"/g)]
  const replies = await Promise.all(files.map(([, address = '']) => fetchAnew(address, 'HEAD')))
  // Some servers answer with the app's page in place of a missing file.
  return page.ok && replies.every(({ ok, headers }) => ok && !headers.get('content-type')?.includes('html'))
}
