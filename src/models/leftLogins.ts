import { isMissingRoute, isRefusal } from '@/common/http/ShopError'
import { printLog } from '@/common/log'
import { openStorage } from '@/common/storage'
import { texts } from '@/common/tools/read'
import { Services } from '@/services/Services'

const vendelo = openStorage('vendelo')
const item = 'leftLogins'

/** Keeps the login of whoever has signed out until the shop has ended it: there may be no connection now. */
export function leaveLogin(cookie: string): Promise<void> {
  return vendelo.update(item, (kept) => [...texts(kept), cookie])
}

/** Whoever has got hold of such a login can do nothing with it any more. */
export async function endLeftLogins(): Promise<void> {
  for (const cookie of texts(await vendelo.get(item))) {
    try {
      await Services.logout(cookie)
    } catch (error) {
      printLog(`[leftLogins] not ended: ${String(error)}`)
      // The shop refuses a login that it no longer knows. One that can end none mustn't leave them here.
      if (!isRefusal(error) && !isMissingRoute(error)) continue
    }
    await vendelo.update(item, (kept) => {
      const left = texts(kept).filter((other) => other !== cookie)
      return left.length > 0 ? left : undefined
    })
  }
}
