import { printLog } from '@/common/log'

/**
 * Offers a link to the apps that can pass it on, and answers whether there are any. Else it stands in the clipboard, if
 * the browser allows that.
 */
export async function share(url: string): Promise<boolean> {
  const { Share } = await import('@capacitor/share')
  const { value: hasApps } = await Share.canShare()
  try {
    await (hasApps ? Share.share({ url }) : navigator.clipboard.writeText(url))
  } catch (error) {
    // Closing the offer is reported as a failure, too.
    printLog(`[share] ${String(error)}`)
  }
  return hasApps
}
