import { compareShallow, reaction } from 'mobx'
import { confirmedOrder } from '@/common/confirmedOrder'
import { leaveWebsite } from '@/common/leaveWebsite'
import { printLog } from '@/common/log'
import { openStorage } from '@/common/storage'
import { tabItems } from '@/common/storage/tabItems'
import { forgetTypedText } from '@/common/typedText'
import type { User } from '@/entities/User'
import type { CartModel } from './cart/CartModel'
import type { DownloadModel } from './DownloadModel'
import type { GuestOrderModel } from './GuestOrderModel'
import { endLeftLogins, leaveLogin } from './leftLogins'
import type { NotificationModel } from './NotificationModel'
import type { OrderModel } from './OrderModel'
import type { PointModel } from './PointModel'
import { tellCloud, tellOfPhone, tellPhone } from './tellCloud'
import type { UserModel } from './UserModel'

interface Followers {
  user: UserModel
  cart: CartModel
  download: DownloadModel
  notification: NotificationModel
  order: OrderModel
  storeOrder: OrderModel
  guestOrder: GuestOrderModel
  point: PointModel
}

/**
 * What follows whoever comes or goes, by whatever way: a sign-in, a registration, the user restored at the start, a
 * sign-out. What was looked at, searched for, wished for and put into the cart stays on the device. Addresses, notes and
 * orders are for nobody but their owner, who finds them again when only the sign-in has expired.
 */
export function followUser(followers: Followers): void {
  const { user, cart, download, notification, order, storeOrder, guestOrder, point } = followers
  user.onSignIn = (newcomer, proof) => {
    void tellCloud((cloud) => cloud.signIn(proof, newcomer))
    void tellCloud((cloud) => cloud.announce(newcomer))
    void tellOfPhone((cloud) => cloud.tellShop(newcomer))
  }
  user.onVisit = tellPhone
  user.onNewPassword = (current, next) => void tellCloud((cloud) => cloud.changePassword(current, next))
  user.onLogout = () => {
    cart.coupon.resetCoupon()
    const removals = personalItems.map(([name, item]) => openStorage(name).remove(item))
    void Promise.all(removals).then(() => Promise.all([notification.reload(), guestOrder.reload()]))
    const { cookie } = user.owner ?? {}
    const isLeft = tellCloud((cloud) => cloud.leavePhone())
    void tellCloud((cloud) => cloud.signOut())
    void leaveWebsite()
    // The shop knows no login that has expired, or ended.
    const isTold = tellOfPhone((cloud) => isLeft.then(() => (cookie ? cloud.leaveShop(cookie) : undefined)))
    if (cookie) void Promise.all([leaveLogin(cookie), isTold]).then(endLeftLogins)
  }
  user.onOwner = leaveTab
  reaction(
    () => [user.user?.id, user.owner?.id],
    ([, owner], [, lastOwner]) => {
      if (lastOwner !== undefined && lastOwner !== owner) cart.forgetShopper()
      download.loaded.clear()
      order.list.clear()
      storeOrder.list.clear()
      point.loaded.clear()
      void point.load()
      void cart.joinWebsite().catch((error: unknown) => printLog(`[followUser] ${String(error)}`))
    },
    { equals: compareShallow },
  )
  reaction(
    () => user.user,
    (now, before) => {
      // A provider such as Google goes on vouching for the address that it knows.
      const hasMoved = now && !now.isSocial && now.id === before?.id && now.email !== before.email
      if (hasMoved) tellCloud((cloud) => cloud.followAddress(now))
    },
  )
}

/** What this window keeps is for nobody but whoever was here, perhaps before it showed another website. */
function leaveTab(owner: User | undefined): void {
  const last = tabItems.get('owner')
  if (last !== undefined && last !== owner?.id) {
    forgetTypedText()
    confirmedOrder.forget()
  }
  tabItems.set('owner', owner?.id)
}

/** What the device keeps of a shopper and forgets at the sign-out. */
const personalItems = [
  ['vendelo', 'shippingAddress'],
  ['address', 'data'],
  ['data_order', 'orders'],
  ['checkout', 'draft'],
  ['vendelo', 'notifications'],
  ['vendelo', 'message-id'],
] as const
