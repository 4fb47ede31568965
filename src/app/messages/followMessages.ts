import { when } from 'mobx'
import { printLog } from '@/common/log'
import { openPushServices, type PushListener, type PushMessage } from '@/common/push'
import { followWish, wantsMessages } from '@/common/push/messageWish'
import { renewLeftToken } from '@/common/push/phoneToken'
import { S } from '@/messages/S'
import { VendeloNotification } from '@/entities/VendeloNotification'
import type { Models } from '@/models/Models'
import { MainTabControlDelegate, VendeloNavigate } from '@/routes'
import { showSnackBar } from '@/kit/notices/showSnackBar'
import { readOffer, showOffer } from './offer'
import { isChatListOpen, openChatOf } from './openChatOf'

/** How long the words of a message show over a page. */
const DURATION = 8000

/**
 * Keeps the push messages of the shop, and opens what is tapped. Begins when the tabs are there: they hold the pages
 * that open, and a shopper who sees the shop knows what a question for permission is about.
 */
export function followMessages(models: Models): void {
  when(
    () => MainTabControlDelegate.current !== undefined,
    () => void start(models),
  )
}

async function start(models: Models) {
  await models.user.ready
  const fail = (error: unknown) => printLog(`[messages] ${String(error)}`)
  const services = (await openPushServices().catch(fail)) ?? []
  await Promise.all(services.map((service) => service.start(listener(models)).catch(fail)))
  const renew = () => void renewLeftToken().then(followWish).catch(fail)
  renew()
  addEventListener('online', renew)
}

function listener({ app, notification: kept, user }: Models): PushListener {
  const keep = (message: PushMessage) => {
    const notification = VendeloNotification.fromJsonFirebase({ notification: message, data: message.data })
    void kept.add(notification, message.id)
    return notification
  }
  /** The offer of a message, or the list of all when it has none that can still be had. */
  const open = async ({ data }: PushMessage) => {
    if (!(await showOffer(readOffer(data), app.langCode))) void VendeloNavigate.pushNamed('/notify')
  }
  return {
    async onArrived(message) {
      // The sender may not have heard yet that the shopper wants none.
      if (!(await wantsMessages())) return
      const openChat = openChatOf(message)
      // The cloud may not have heard yet that the shopper has signed out.
      if (openChat && (!user.loggedIn || isChatListOpen())) return
      // Chats have a list of their own.
      const { title, body } = openChat ? message : keep(message)
      // Some bring nothing but data.
      if (!openChat && !body) return
      const action = { label: S.showDetails, onClick: openChat ?? (() => void open(message)) }
      showSnackBar(body, { title, duration: DURATION, action })
    },
    onTapped(message) {
      const openChat = openChatOf(message)
      if (openChat) return openChat()
      keep(message)
      void open(message)
    },
  }
}
