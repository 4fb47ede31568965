/*
 * Switches between a field for a coupon code and the coupon that is in force, depending on whether
 * the cart's coupon model holds one. Codes come from typing or from the coupon page, and both go
 * through the same form to applyCoupon. Since field and coupon replace each other, goOn offers the
 * focus to the button of whichever stands there after the change.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, useId } from 'react'
import { advancedSettings } from '@/common/config'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { useNavigator } from '@/routes'
import { Button } from '@/kit/Button'
import { required } from '@/kit/form/checks'
import { Form } from '@/kit/form/Form'
import { TextField } from '@/kit/form/TextField'
import { useForm } from '@/kit/form/useForm'
import { Icon } from '@/kit/Icon'
import { noticeBoard } from '@/kit/notices/noticeBoard'
import { findShown, offerFocus } from '@/kit/offerFocus'
import styles from './CouponEntry.module.css'
import { couponAmount } from './coupons/couponTexts'

/** Takes a coupon code, or shows the coupon that the cart has. */
export const CouponEntry = observer(function CouponEntry() {
  const { coupon } = useModels().cart
  // A code that is picked elsewhere comes into the field.
  return coupon.couponObj ? <AppliedCoupon /> : <CouponField key={coupon.savedCoupon} />
})

/** The field and the coupon take each other's place, with all that could have the focus. */
const goOn = () => void offerFocus(() => [findShown('[data-coupon] button')])

const CouponField = observer(function CouponField() {
  const { coupon } = useModels().cart
  const form = useForm({
    values: { code: coupon.savedCoupon ?? '' },
    checks: { code: required(S.pleaseFillCode) },
    // A rejected applyCoupon skips goOn, because the field then stays where it is.
    send: async ({ code }) => {
      await coupon.applyCoupon(code)
      goOn()
    },
    refusedField: 'code',
  })
  useEffect(() => void (advancedSettings.ShowCouponList && coupon.lookForList()), [coupon])
  const navigator = useNavigator()
  const choose = async () => {
    // The page answers with the chosen code. Closing it without a choice leaves the form
    // untouched.
    const chosen = await navigator.pushNamed('/coupons', { isFromCart: true }, { style: 'dialog' })
    if (!chosen) return
    form.set('code', chosen)
    // The result can be read only after the form has finished: a coupon in the model means
    // success, otherwise the field holds the reason.
    await form.submit()
    // The focus is on neither: the page has just come back.
    const answer = coupon.couponObj ? S.couponMsgSuccess : form.field('code').error
    if (answer) noticeBoard.tell(answer)
  }
  const { error, onChange, ...field } = form.field('code')
  return (
    <Form onSubmit={form.submit}>
      <div className={styles.entry} data-coupon>
        <TextField
          {...field}
          label={S.couponCode}
          error={error ?? coupon.refusal}
          autoCapitalize="characters"
          autoComplete="off"
          autoCorrect="off"
          spellCheck={false}
          onChange={(code) => {
            onChange(code)
            // The refusal belongs to the code that was sent. Once the text changes it no longer
            // applies, and it would go on showing because the field falls back to it when it has
            // no error of its own.
            if (coupon.refusal) coupon.resetCoupon()
          }}
        />
        <Button type="submit" look="soft" className={styles.apply} busy={coupon.calculatingDiscount}>
          {S.apply}
        </Button>
      </div>
      {coupon.hasList && (
        <Button look="plain" size="s" icon="tag" className={styles.choose} onClick={() => void choose()}>
          {S.chooseCoupon}
        </Button>
      )}
    </Form>
  )
})

const AppliedCoupon = observer(function AppliedCoupon() {
  const { app, cart } = useModels()
  const { couponObj } = cart
  const message = useId()
  // CouponEntry shows this only with a coupon; the check also lets the fields be read below
  // without further tests.
  if (!couponObj) return null
  const { code, amount } = couponObj
  return (
    <div className={styles.applied} data-coupon>
      <Icon name="tag" />
      <div className={styles.words}>
        <p className={styles.coupon}>
          <b lang="en">{code}</b>
          {amount > 0 && <span>{couponAmount(couponObj, app)}</span>}
        </p>
        <p id={message} className={styles.message}>
          {S.couponMsgSuccess}
        </p>
      </div>
      <Button
        look="plain"
        size="s"
        className={styles.remove}
        aria-label={`${S.remove}: ${code}`}
        aria-describedby={message}
        onClick={() => {
          // The reset comes first, so that goOn looks for the button of the field that returns.
          cart.coupon.resetCoupon()
          goOn()
        }}
      >
        {S.remove}
      </Button>
    </div>
  )
})
