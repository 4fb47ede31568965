import { printLog } from '@/common/log'
import type { PushService } from '@/common/push/PushService'
import { openStorage } from '@/common/storage'
import { flag, list, record, text, type JsonRecord } from '@/common/tools/read'
import { ask } from './ask'
import { live } from './live'

const storage = openStorage('demoCloud')

async function token(): Promise<string> {
  let phone = ''
  await storage.update('phone', (kept) => (phone = text(kept) ?? crypto.randomUUID()))
  return phone
}

/** Browsers are phones for the demo shop. */
export const demoMessaging: PushService = {
  token,
  isAllowed: async () => undefined,
  askAgain: async () => {},

  async start({ onArrived, onTapped }) {
    const phone = await token()
    const handled = new Set<unknown>()
    const handle = (sent: JsonRecord) => {
      const { id, title, body, data, isTapped } = sent
      if (handled.has(id)) return
      handled.add(id)
      const message = { id: text(id), title: text(title) ?? '', body: text(body) ?? '', data: record(data) }
      if (flag(isTapped)) onTapped(message)
      else onArrived(message)
      ask('confirm-message', { phone, id }).catch((error) => printLog(`[messaging] ${String(error)}`))
    }
    live.watch(
      { phone },
      (waiting) => list(waiting).map(record).forEach(handle),
      () => {},
    )
  },
}
