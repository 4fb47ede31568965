import { when } from 'mobx'
import { isReloadHeld } from './holdReload'
import { fetchAnew } from './http/fetchAnew'
import { ShopError } from './http/ShopError'
import { pause } from './tools/pause'

/** Run before the app loads itself anew, to keep what it needs to open where it was. */
export const beforeReload: (() => void)[] = []

/** Loads the app anew, which opens where it was. A payment ends first. */
export async function reloadApp(): Promise<void> {
  while (isReloadHeld()) {
    await when(() => !isReloadHeld())
    // A payment ends a moment before its confirmation shows, which holds the reload, too.
    await pause(500)
  }
  for (const keep of beforeReload) keep()
  location.reload()
}

/** For a tap on "Refresh". Rejects while nobody answers: the browser's own error page would take the place of the app. */
export async function reloadPage(): Promise<void> {
  const reply = await fetchAnew(document.baseURI, 'HEAD').catch(() => undefined)
  if (!reply?.ok) throw new ShopError('offline')
  await reloadApp()
}
