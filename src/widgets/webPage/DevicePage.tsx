import { platform } from '@/common/platform'
import { useAfterFirstLayout } from '@/routes'
import type { WebPageProps } from './ShopPageScreen'
import { siteParts } from './siteParts'

// Its module, not the plugin: promises look for a method `then` in what they answer, and plugins throw for that.
const loadBrowser = () => import('@capgo/inappbrowser')

const hideSiteParts = `for (const part of document.querySelectorAll('${siteParts}')) part.style.display = 'none'`

const tellOfForms = `addEventListener('submit', () => mobileApp.postMessage({ detail: { isPaying: true } }))`

/** The phone shows one page at a time. */
let isWanted = false

/** The windows that the page itself has opened, such as a bank's. They come and go without ending it. */
const popups = new Set<string | undefined>()

/** A page in the phone's own web view. Once it is there, it lies over the whole app, with a bar of its own. */
export function DevicePage(props: WebPageProps) {
  useAfterFirstLayout(() => void open(props))
  return null
}

async function open({ url, title, onState, onAddress, onPaying, onClose }: WebPageProps) {
  isWanted = true
  popups.clear()
  const { InAppBrowser: browser } = await loadBrowser()
  await browser.removeAllListeners()
  await browser.addListener('urlChangeEvent', (event) => event.url && onAddress(event.url))
  await browser.addListener('popupWindowOpened', ({ id }) => void popups.add(id))
  await browser.addListener('browserPageLoaded', ({ id }) => {
    if (popups.has(id)) return
    onState('shown')
    // The last page can still say so when the web view is about to close.
    if (!isWanted) return
    onPaying(false)
    void browser.executeScript({ code: tellOfForms, ...(id && { id }) })
  })
  await browser.addListener('messageFromWebview', ({ detail }) => {
    if (isWanted && detail?.isPaying === true) onPaying(true)
  })
  await browser.addListener('pageLoadError', () => {
    // Android says this of every picture, too, and shows a page for what really went wrong.
    if (platform.kind === 'ios') onState('failed')
  })
  await browser.addListener('closeEvent', ({ id }) => {
    if (popups.delete(id)) return
    isWanted = false
    onClose()
  })
  if (!isWanted) return
  await browser.openWebView({
    url,
    title,
    showArrow: true,
    toolbarColor: colorOf('--color-background'),
    toolbarTextColor: colorOf('--color-text'),
    isPresentAfterPageLoad: true,
    preShowScript: hideSiteParts,
    // Else the last button of a page can lie below the phone's own bar.
    enabledSafeBottomMargin: true,
  })
}

/** Phones read a colour of the theme only in its long form, and the build shortens it: "#fff" would be black or blue. */
function colorOf(property: string): string {
  const color = getComputedStyle(document.documentElement).getPropertyValue(property)
  return color.replace(/^#(\w)(\w)(\w)$/, '#$1$1$2$2$3$3')
}

export async function closeDevicePage() {
  if (!isWanted) return
  isWanted = false
  const { InAppBrowser: browser } = await loadBrowser()
  for (const id of popups) await browser.close({ id })
  await browser.close()
}
