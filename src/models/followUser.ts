import { compareShallow, reaction } from 'mobx'
import { advancedSettings } from '@/common/config'
import { printLog } from '@/common/log'
import { openStorage } from '@/common/storage'
import type { CartModel } from './cart/CartModel'
import type { OrderModel } from './OrderModel'
import type { PointModel } from './PointModel'
import type { RecentModel } from './RecentModel'
import { tellCloud } from './tellCloud'
import type { UserModel } from './UserModel'
import type { WishListModel } from './WishListModel'

interface Followers {
  user: UserModel
  cart: CartModel
  order: OrderModel
  point: PointModel
  recent: RecentModel
  wishList: WishListModel
}

/**
 * What follows whoever comes or goes, by whatever way: a sign-in, a registration, the user restored at the start, a
 * sign-out. The next shopper on this device finds the lines of the cart, and nothing else of the last one. Somebody
 * whose sign-in has expired finds everything again.
 */
export function followUser({ user, ...followers }: Followers): void {
  const { cart, order, point } = followers
  user.onSignIn = (newcomer, proof) => {
    tellCloud((cloud) => cloud.signIn(proof))
    tellCloud((cloud) => cloud.announce(newcomer))
  }
  user.onLogout = () => {
    forgetPerson(followers)
    tellCloud((cloud) => cloud.signOut())
  }
  reaction(
    () => [user.user?.id, user.owner?.id],
    ([id, owner], [, lastOwner]) => {
      if (lastOwner !== undefined && lastOwner !== owner) cart.forgetShopper()
      order.list.clear()
      point.clear()
      if (id === undefined) return
      const cookie = user.user?.cookie ?? ''
      void cart.getAddress()
      if (advancedSettings.EnablePointReward) void point.getMyPoint(cookie)
      if (advancedSettings.EnableSyncCartFromWebsite) void takeWebsiteCart(cart, cookie)
    },
    { equals: compareShallow },
  )
}

async function takeWebsiteCart(cart: CartModel, cookie: string): Promise<void> {
  try {
    await cart.ready
    await cart.syncCartFromWebsite(cookie)
  } catch (error) {
    printLog(`[followUser] no cart from the website: ${String(error)}`)
  }
}

/** What else the device keeps of a shopper. */
const personalItems = [
  ['vendelo', 'shippingAddress'],
  ['address', 'data'],
  ['data_order', 'orders'],
  ['checkout', 'draft'],
  ['vendelo', 'notifications'],
  ['vendelo', 'message-id'],
] as const

function forgetPerson({ cart, recent, wishList }: Omit<Followers, 'user'>): void {
  cart.coupon.resetCoupon()
  recent.clear()
  wishList.clear()
  for (const [name, item] of personalItems) void openStorage(name).remove(item)
}
