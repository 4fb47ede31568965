import { fetchAnew } from './http/fetchAnew'
import { pause } from './tools/pause'

declare global {
  /** The app's script has come. */
  var hasStarted: boolean | undefined
}

/** Sees to it that the app starts. Once it runs, it takes care of all files but its first ones. */
export function watchStart(): void {
  const check = () => {
    const look = document.querySelector<HTMLLinkElement>('link[rel=stylesheet]')
    if (!globalThis.hasStarted || !look?.sheet?.cssRules.length) void reopenPage()
  }
  if (document.readyState === 'complete') check()
  else addEventListener('load', check)
}

/**
 * Opens the page anew when it lacks a file without which the app can't start: the connection was lost for a moment, or the
 * server has a new build. Until the server has all files the splash stays: a reload could end in an error of the browser.
 */
export async function reopenPage(): Promise<void> {
  const [visit] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[]
  // Where another page doesn't help at once, an owner may be uploading the new build.
  const interval = visit?.type === 'reload' ? 3000 : 1000
  do await pause(interval)
  while (!(await isServed().catch(() => false)))
  location.reload()
}

async function isServed(): Promise<boolean> {
  const page = await fetchAnew(document.baseURI)
  const files = [...(await page.text()).matchAll(/(?:src|href)="([^"]+\.(?:js|css))"/g)]
  const replies = await Promise.all(files.map(([, address = '']) => fetchAnew(address, 'HEAD')))
  // Some servers answer with the app's page in place of a missing file.
  return page.ok && replies.every(({ ok, headers }) => ok && !headers.get('content-type')?.includes('html'))
}
