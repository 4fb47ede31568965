/*
 * Tells the shopper about a payment that has no order, by the state of `payment.news`. It works
 * with or without a checkout around it, which decides its look, who carries out `giveUp`, and
 * whether the reason for a refund is repeated.
 */
import { observer } from 'mobx-react-lite'
import { useContext } from 'react'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { VendeloNavigate } from '@/routes'
import { Button } from '@/kit/Button'
import { classes } from '@/kit/classes'
import { Icon } from '@/kit/Icon'
import { useRequest } from '@/kit/useRequest'
import { CheckoutContext } from '../CheckoutContext'
import { OrderPlacement } from '../order/OrderPlacement'
import styles from './PaymentNews.module.css'

/**
 * What has become of money that came in without an order, and what the shopper can do. Empty while all is well. It stands at
 * the foot of a page, or in the checkout.
 */
export const PaymentNews = observer(function PaymentNews() {
  const models = useModels()
  // Read with `useContext`, as there may be no checkout around this component. The code below
  // takes a missing one as a normal case.
  const checkout = useContext(CheckoutContext)
  const { payment, user } = models
  const { news } = payment
  // Without a checkout, an `OrderPlacement` is made from the models when the button is clicked,
  // not on each render.
  const { isBusy, send: confirm } = useRequest(() => (checkout ?? new OrderPlacement(models)).giveUp())
  if (!news) return null
  // `returning` and `returned` share a title, but only `returned` has the button to confirm. For
  // `paid`, title and button both depend on whether the shopper is logged in.
  const titles = {
    unknown: S.paymentUncertain,
    paid: user.loggedIn ? S.paidFinishing : S.paidSignIn,
    returning: S.moneyReturns,
    returned: S.moneyReturns,
  }
  return (
    <output className={classes(styles.news, checkout && styles.card)} data-foot={!checkout || undefined}>
      <Icon name="credit_card" />
      <span className={styles.texts}>
        <strong>{titles[news.state]}</strong>
        {(news.state === 'returning' || news.state === 'returned') && (
          <>
            <span>
              {!checkout?.isStepRefused && news.reason} {S.moneyReturnsText}
            </span>
            <bdi>{S.paymentReference(news.reference)}</bdi>
          </>
        )}
      </span>
      {news.state === 'paid' && !user.loggedIn && (
        <Button size="s" onClick={() => void VendeloNavigate.pushNamed('/login', { fromCart: true })}>
          {S.signIn}
        </Button>
      )}
      {news.state === 'returned' && (
        <Button size="s" look="soft" busy={isBusy} onClick={() => void confirm()}>
          {S.ok}
        </Button>
      )}
    </output>
  )
})
