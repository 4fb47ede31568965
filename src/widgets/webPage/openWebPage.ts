import { isOfShop } from '@/common/http/isOfShop'
import { platform } from '@/common/platform'
import { launch } from '@/kit/launch'

/**
 * A page of any website. Phones show the shop's inside the app, and others in a window of their browser, where they
 * reach nothing of the app. A browser opens a tab: most pages refuse to be shown in a frame.
 */
export async function openWebPage(url: string, title = ''): Promise<void> {
  if (!platform.isDevice || !/^https?:/i.test(url)) return launch(url)
  if (isOfShop(url)) {
    const { openShopPage } = await import('./openShopPage')
    await openShopPage({ url, title })
  } else {
    const { Browser } = await import('@capacitor/browser')
    await Browser.open({ url }).catch(() => launch(url))
  }
}
