import { fetchAnew } from '@/common/http/fetchAnew'
import { printLog } from '@/common/log'
import { reloadApp } from '@/common/reloadPage'
import { tabItems } from '@/common/storage/tabItems'
import { renewHourly } from '@/kit/page/renewHourly'

/** Which script of the app has reloaded it last. */
const renewedItem = 'renewedBy'
let isAsking = false

/**
 * After a new build the server no longer has the files of an app that is still open. When a part of the code can't be
 * loaded for that reason, the app reloads by itself: once, and never during a payment. It also does when somebody comes back
 * after an hour: whoever needs no other file would go on with the old build for weeks.
 */
export function followNewBuild(): void {
  addEventListener('vite:preloadError', () => void renew())
  renewHourly(() => void renew())
}

async function renew() {
  const script = document.querySelector<HTMLScriptElement>('script[type="module"][src]')?.getAttribute('src')
  // A cached page could bring the old build back.
  if (!script || isAsking || tabItems.get(renewedItem) === script) return
  isAsking = true
  const isReplaced = await hasOtherBuild(script)
  isAsking = false
  if (!isReplaced) return
  printLog('[App] the server has a new build')
  tabItems.set(renewedItem, script)
  // Where nothing is kept, an old page from a cache would reload without end.
  if (tabItems.get(renewedItem) !== script) return
  await reloadApp()
}

/** Without an answer only the connection is lost, and another try may help. */
async function hasOtherBuild(script: string): Promise<boolean> {
  try {
    const reply = await fetchAnew(document.baseURI)
    return reply.ok && !(await reply.text()).includes(script)
  } catch {
    return false
  }
}
