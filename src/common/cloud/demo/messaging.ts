/*
 * Makes a browser act as a phone that gets push messages from the demo shop. A random token kept
 * in storage is its address, and the live stream brings what waits for it. Whenever the token
 * changes, `listen` moves the watch to the new one; before `start` it does nothing.
 */
import { printLog } from '@/common/log'
import type { PushService } from '@/common/push/PushService'
import { openStorage } from '@/common/storage'
import { flag, list, record, text, type JsonRecord } from '@/common/tools/read'
import { ask } from './ask'
import { live } from './live'

const storage = openStorage('demoCloud')

async function token(): Promise<string> {
  const known = text(await storage.get('phone'))
  if (known) return known
  let phone = ''
  // Looks again inside the update, so that a token kept since the first look is used rather than
  // replaced.
  await storage.update('phone', (kept) => (phone = text(kept) ?? crypto.randomUUID()))
  return phone
}

async function forgetToken(): Promise<void> {
  const phone = text(await storage.get('phone'))
  if (!phone) return
  // Asked first: if that fails, the token stays and can be forgotten later.
  await ask('forget-phone', { phone })
  await storage.remove('phone')
}

/** Listens for what comes to the present address of the phone, if it has one and there is a listener. */
let listen = async () => {}

/** Browsers are phones for the demo shop. */
export const demoMessaging: PushService = {
  token,
  isAllowed: async () => undefined,
  askAgain: async () => {},

  async receive(isWanted) {
    await (isWanted ? token() : forgetToken())
    await listen()
  },

  async start({ onArrived, onTapped }) {
    const handled = new Set<unknown>()
    let phone: string | undefined
    let stop = () => {}
    const handle = (sent: JsonRecord) => {
      const { id, title, body, data, isTapped } = sent
      // The stream sends a list of waiting messages, so one may come again before its confirmation
      // has arrived.
      if (handled.has(id)) return
      handled.add(id)
      const message = { id: text(id), title: text(title) ?? '', body: text(body) ?? '', data: record(data) }
      if (flag(isTapped)) onTapped(message)
      else onArrived(message)
      ask('confirm-message', { phone, id }).catch((error) => printLog(`[messaging] ${String(error)}`))
    }
    listen = async () => {
      const now = text(await storage.get('phone'))
      // Both `receive` and the storage watch may call this for one change; the second call ends
      // here.
      if (now === phone) return
      phone = now
      stop()
      if (!phone) return
      stop = live.watch(
        { phone },
        (waiting) => list(waiting).map(record).forEach(handle),
        () => {},
      )
    }
    storage.watch('phone', () => void listen())
    await listen()
  },
}
