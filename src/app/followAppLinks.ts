import { printLog } from '@/common/log'
import { platform } from '@/common/platform'
import { parseUrl } from '@/common/tools/parseUrl'
import { MainTabControlDelegate, openPost, rootNavigator, sideMenu } from '@/routes'

let isFollowing = false

/** Opens the blog post of a deep link such as `https://shop.example/123`. Listens from the first tabs on. */
export function followAppLinks(): void {
  if (isFollowing || !platform.isDevice) return
  isFollowing = true
  void import('@capacitor/app').then(({ App }) =>
    App.addListener('appUrlOpen', ({ url }) => openLinkedPost(url)),
  )
}

function openLinkedPost(link: string) {
  const [, id = ''] = parseUrl(link)?.pathname.split('/') ?? []
  // It lies over the tab.
  sideMenu.closeDrawer()
  // In the tab, whose bar then stays, unless another page covers it.
  const navigator = rootNavigator.canPop ? undefined : MainTabControlDelegate.current?.navigator
  if (/^\d+$/.test(id)) openPost({ id }, { navigator })
  else printLog('[Home] a link into the app names no post')
}
