import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent, useRef, useState, type ComponentType } from 'react'
import { isBigScreen } from '@/common/tools/screen'
import { S } from '@/messages/S'
import type { Order } from '@/entities/Order'
import { useModels } from '@/models/useModels'
import { useAfterFirstLayout, useFirstFrame, useNavigator, useReplacePage, VendeloNavigate } from '@/routes'
import { Button } from '@/kit/Button'
import { Empty } from '@/kit/Empty'
import { Frozen } from '@/kit/Frozen'
import { IconButton } from '@/kit/IconButton'
import { useOnline } from '@/kit/loading/useOnline'
import { AppBar } from '@/kit/page/AppBar'
import { Page } from '@/kit/page/Page'
import { fetchGateways } from '@/widgets/payment/gateways'
import { EmptyCart } from '../cart/EmptyCart'
import { whySignIn } from '../users/whySignIn'
import { AddressStep } from './address/AddressStep'
import { BackSteps } from './BackSteps'
import { CheckoutContext } from './CheckoutContext'
import { CheckoutFooter } from './CheckoutFooter'
import { CheckoutModel } from './CheckoutModel'
import styles from './CheckoutScreen.module.css'
import { stepNames, type CheckoutStep } from './checkoutSteps'
// Nobody who has paid shall wait for its code, or miss it.
import './OrderReceivedScreen'
import { PaymentStep } from './payment/PaymentStep'
import { ReviewStep } from './review/ReviewStep'
import { ShippingStep } from './shipping/ShippingStep'
import { StepHeader } from './StepHeader'
import { OrderSummary } from './summary/OrderSummary'

const stepViews: Readonly<Record<CheckoutStep, ComponentType>> = {
  address: AddressStep,
  shipping: ShippingStep,
  review: ReviewStep,
  payment: PaymentStep,
}

/**
 * Leads from the cart to the order. The shop has to know the shopper by now. Whoever it signs out on the way goes on in
 * the same visit after the next sign-in.
 */
export default observer(function CheckoutScreen() {
  const models = useModels()
  const { user } = models.user
  const [visit, setVisit] = useState<CheckoutModel>()
  if (user && user.id !== visit?.customer) setVisit(new CheckoutModel(models))
  return user && visit ? <Checkout key={visit.customer} checkout={visit} /> : <SignInFirst />
})

const SignInFirst = observer(function SignInFirst() {
  const models = useModels()
  return (
    <Page title={S.checkoutPage}>
      <Empty
        icon="user"
        title={S.loginToYourAccount}
        text={whySignIn(models)}
        action={
          <Button onClick={() => void VendeloNavigate.pushNamed('/login', { fromCart: true })}>
            {S.signIn}
          </Button>
        }
      />
    </Page>
  )
})

const Checkout = observer(function Checkout({ checkout }: { checkout: CheckoutModel }) {
  const { cart } = useModels()
  const navigator = useNavigator()
  const replacePage = useReplacePage()
  const content = useRef<HTMLDivElement>(null)
  const heading = useRef<HTMLHeadingElement>(null)
  const { step, isPlacing } = checkout
  const isWide = isBigScreen()
  const StepView = stepViews[step]

  const finish = (order: Order | undefined) => {
    if (order) replacePage('/order-received', { order }, { style: 'fade' })
  }
  const next = async () => {
    if (checkout.nextStep) checkout.next()
    else finish(await checkout.place())
  }
  const hasShown = useFirstFrame()
  useEffect(() => (hasShown ? checkout.follow() : undefined), [checkout, hasShown])
  useOnline(checkout.retry)
  useAfterFirstLayout(() => {
    // After a new build the server no longer has their code when somebody pays.
    fetchGateways()
    void checkout.start().then(finish)
  })
  const beginStep = useEffectEvent(() => {
    content.current?.closest('[data-scroller]')?.scrollTo(0, 0)
    // The first step comes with the page, which has a heading of its own.
    if (hasShown) heading.current?.focus({ preventScroll: true })
  })
  useEffect(() => {
    // In the next frame, which lays out the new step anyway.
    const frame = requestAnimationFrame(() => beginStep())
    return () => cancelAnimationFrame(frame)
  }, [step])

  const isEmpty = cart.lines.length === 0 && !checkout.isPaid
  if (isEmpty && !isPlacing)
    return (
      <Page title={S.checkoutPage}>
        <EmptyCart />
      </Page>
    )

  const footer = <CheckoutFooter onNext={() => void next()} />
  return (
    <CheckoutContext value={checkout}>
      <BackSteps />
      <Frozen className={styles.checkout} when={isPlacing}>
        {/* Before the confirmation a bill of nothing would flash up. */}
        {!isEmpty && (
          <Page
            grey
            bar={
              <AppBar
                title={S.checkoutPage}
                onBack={checkout.lastStep && checkout.back}
                end={
                  checkout.lastStep && <IconButton icon="x" label={S.close} onClick={() => navigator.pop()} />
                }
              >
                <StepHeader />
              </AppBar>
            }
            footer={isWide ? undefined : footer}
          >
            <div ref={content} className={styles.content}>
              <h2 ref={heading} tabIndex={-1} className="visually-hidden">
                {stepNames[step]()}
              </h2>
              <div key={step} className={styles.step}>
                <StepView />
              </div>
              {isWide && (
                <aside className={styles.side}>
                  <OrderSummary />
                  {footer}
                </aside>
              )}
            </div>
          </Page>
        )}
      </Frozen>
    </CheckoutContext>
  )
})
