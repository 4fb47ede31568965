import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { advancedSettings } from '@/common/config'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { useNavigator } from '@/routes'
import { Button } from '@/kit/Button'
import { required } from '@/kit/checks'
import { Form } from '@/kit/Form'
import { Icon } from '@/kit/Icon'
import { TextField } from '@/kit/TextField'
import { useForm } from '@/kit/useForm'
import styles from './CouponEntry.module.css'
import { couponAmount } from './coupons/couponTexts'

/** Takes a coupon code, or shows the coupon that the cart has. */
export const CouponEntry = observer(function CouponEntry() {
  const { coupon } = useModels().cart
  // A code that is picked elsewhere comes into the field.
  return coupon.couponObj ? <AppliedCoupon /> : <CouponField key={coupon.savedCoupon} />
})

const CouponField = observer(function CouponField() {
  const { coupon } = useModels().cart
  const form = useForm({
    values: { code: coupon.savedCoupon ?? '' },
    checks: { code: required(S.pleaseFillCode) },
    send: ({ code }) => coupon.applyCoupon(code),
    refusedField: 'code',
  })
  const navigator = useNavigator()
  useEffect(() => void (advancedSettings.ShowCouponList && coupon.lookForList()), [coupon])
  const choose = async () => {
    const chosen = await navigator.pushNamed('/coupons', { isFromCart: true }, { style: 'dialog' })
    if (!chosen) return
    form.set('code', chosen)
    await form.submit()
  }
  const { error, onChange, ...field } = form.field('code')
  return (
    <Form onSubmit={form.submit}>
      <div className={styles.entry}>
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
  if (!couponObj) return null
  const { code, amount } = couponObj
  return (
    <div className={styles.applied}>
      <Icon name="tag" />
      <p className={styles.coupon}>
        <b lang="en">{code}</b>
        {amount > 0 && <span>{couponAmount(couponObj, app)}</span>}
      </p>
      <Button look="plain" size="s" className={styles.remove} onClick={() => cart.coupon.resetCoupon()}>
        {S.remove}
      </Button>
      <p className={styles.message}>{S.couponMsgSuccess}</p>
    </div>
  )
})
