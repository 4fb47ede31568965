import { platform } from '@/common/platform'
import { launch } from '@/kit/launch'

/** A page of any website, inside the phone app. A browser opens a tab for it: most refuse to be shown in a frame. */
export async function openWebPage(url: string, title = ''): Promise<void> {
  if (!platform.isDevice || !/^https?:/i.test(url)) return launch(url)
  const { openShopPage } = await import('./openShopPage')
  await openShopPage({ url, title })
}
