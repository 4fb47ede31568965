import { endLeftLogins } from '@/models/leftLogins'
import type { Models } from '@/models/Models'
import { finishOrder } from './finishOrder'
import { leaveNotices } from './leaveNotices'
import { followMessages } from './messages/followMessages'

/** What nobody misses before the first screens have their code. */
export function startRest(models: Models) {
  finishOrder(models)
  leaveNotices()
  followMessages(models)
  // Left from a sign-out without a connection.
  void endLeftLogins()
  addEventListener('online', endLeftLogins)
}
