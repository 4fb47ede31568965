import { printLog } from '@/common/log'
import { platform } from '@/common/platform'
import { parseUrl } from '@/common/tools/parseUrl'
import { VendeloNavigate } from '@/routes'

let isFollowing = false

/** Opens the blog post of a deep link such as `https://shop.example/123`. Listens from the first home screen on. */
export function followAppLinks(): void {
  if (isFollowing || !platform.isDevice) return
  isFollowing = true
  void import('@capacitor/app').then(({ App }) => App.addListener('appUrlOpen', ({ url }) => openPost(url)))
}

function openPost(link: string) {
  const [, id = ''] = parseUrl(link)?.pathname.split('/') ?? []
  if (/^\d+$/.test(id)) void VendeloNavigate.pushNamed('/detail-blog', { id })
  else printLog('[Home] a link into the app names no post')
}
