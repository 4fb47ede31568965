import { reaction } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { isBigScreen } from '@/common/tools/screen'
import { S } from '@/messages/S'
import type { CartCoupon } from '@/models/cart/CartCoupon'
import type { CartModel } from '@/models/cart/CartModel'
import { loadCountries } from '@/models/countries'
import { useModels } from '@/models/useModels'
import { useNewLanguage } from '@/models/useNewLanguage'
import { useAfterFirstLayout, useFirstFrame, type Routes } from '@/routes'
import { useOnline } from '@/kit/loading/useOnline'
import { hideSuccess, showFlash } from '@/kit/notices/showFlash'
import { AppBar } from '@/kit/page/AppBar'
import { Page } from '@/kit/page/Page'
import { usePageShown } from '@/kit/page/PageShown'
import { useRenewal } from '@/kit/page/useRenewal'
import { PaymentNews } from '../checkout/payment/PaymentNews'
import { CartHeader } from './CartHeader'
import { CartLineList } from './CartLineList'
import styles from './CartScreen.module.css'
import { CheckoutBar } from './CheckoutBar'
import { ordersInApp } from './doCheckout'
import { EmptyCart } from './EmptyCart'
import { takeInterruptedCheckout } from './interruptedCheckout'
import { ShoppingCartSummary } from './ShoppingCartSummary'
import { useCheckoutStart } from './useCheckoutStart'
import { WishList } from './WishList'

/** The cart, as a tab or as a page over the others, and the way to the checkout. */
export default observer(function CartScreen({ isModal }: Routes['/cart']) {
  const models = useModels()
  const { cart } = models
  const isEmpty = cart.lines.length === 0
  const isShown = usePageShown()
  useEffect(() => (isShown ? followCoupon(cart.coupon) : undefined), [cart, isShown])
  // "Added to your cart" would cover the first line.
  useEffect(() => (isShown ? hideSuccess() : undefined), [isShown])
  useOnline(() => void cart.coupon.updateDiscount())
  const { start } = useCheckoutStart()
  const open = () => {
    // It may have lain there for weeks.
    void cart.refreshOld()
    if (takeInterruptedCheckout()) start()
    if (cart.lines.length > 0 && ordersInApp(models)) void prepareCheckout(cart)
  }
  useAfterFirstLayout(() => void cart.ready.then(open))
  useRenewal(() => void cart.refreshOld())
  useNewLanguage(() => void cart.refreshOld())
  const showsAll = useFirstFrame()
  // Where there is room, the total and its button stand beside the lines.
  const isWide = isBigScreen()
  return (
    <div className={styles.screen}>
      {isEmpty && <img className={styles.leaves} src="assets/images/leaves.png" alt="" />}
      <Page
        grey
        clear={isEmpty}
        bar={<AppBar title={S.myCart} backIcon={isModal ? 'x' : 'arrow_left'} />}
        footer={isEmpty || isWide ? undefined : <CheckoutBar />}
      >
        {/* As a tab it has this below it. */}
        {isModal && <PaymentNews />}
        {isEmpty ? (
          <EmptyCart />
        ) : (
          <div className={styles.cart}>
            <div>
              <CartHeader />
              <CartLineList />
            </div>
            {showsAll && <ShoppingCartSummary>{isWide && <CheckoutBar />}</ShoppingCartSummary>}
          </div>
        )}
        {showsAll && <WishList />}
      </Page>
    </div>
  )
})

/** The checkout begins with the address. Then it shows at once, or asks again for what didn't come. */
async function prepareCheckout(cart: CartModel) {
  const address = await cart.getAddress().catch(() => undefined)
  if (!address?.isValid) void loadCountries().catch(() => undefined)
}

/** Keeps the discount right while the cart shows. */
function followCoupon(coupon: CartCoupon) {
  void coupon.updateDiscount()
  // The field that says why the coupon no longer fits may be out of sight.
  return reaction(
    () => coupon.refusal,
    (refusal) => refusal && showFlash(refusal, { kind: 'error' }),
  )
}
