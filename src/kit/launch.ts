import { openLink } from '@/common/tools/openLink'
import { S } from '@/messages/S'
import { showSnackBar } from './notices/showSnackBar'

/** Opens an address outside the app, or says why that can't be done. */
export function launch(address: string): Promise<void> {
  return openLink(address).catch(() => showSnackBar(S.canNotLaunch))
}
