import { printLog } from '@/common/log'

/** Offers a link to the apps that can pass it on. Where there are none to offer it stands in the clipboard. */
export async function share(url: string): Promise<'offered' | 'copied'> {
  const { Share } = await import('@capacitor/share')
  if (!(await Share.canShare()).value) {
    await navigator.clipboard.writeText(url)
    return 'copied'
  }
  // Closing the offer is reported as a failure, too.
  await Share.share({ url }).catch((error: unknown) => printLog(`[share] ${String(error)}`))
  return 'offered'
}
