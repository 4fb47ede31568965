import { platform } from '@/common/platform'

/** Whether an address is one that a link may lead to: never a script or a file. */
export function isSafeLink(address: string): boolean {
  return /^(https?|tel|sms|mailto):/i.test(address)
}

/** Opens an address outside the app. Throws a readable error when that can't be done. */
export async function openLink(address: string): Promise<void> {
  const failure = () => new Error(`Could not launch ${address}`)
  if (!isSafeLink(address)) throw failure()
  if (!platform.isDevice) {
    // Before anything is awaited, else the browser takes it for a pop-up.
    window.open(address, '_blank', 'noopener,noreferrer')
    return
  }
  const { AppLauncher } = await import('@capacitor/app-launcher')
  if (!(await AppLauncher.openUrl({ url: address })).completed) throw failure()
}
