import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { errorText } from '@/common/http/ShopError'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { Button } from '@/kit/Button'
import { Form } from '@/kit/Form'
import { Icon } from '@/kit/Icon'
import { TextField } from '@/kit/TextField'
import styles from './CouponEntry.module.css'

/** Takes a coupon code, or shows the coupon that the cart has. */
export const CouponEntry = observer(function CouponEntry() {
  const { coupon } = useModels().cart
  // A code that is picked elsewhere comes into the field.
  return coupon.couponObj ? <AppliedCoupon /> : <CouponField key={coupon.savedCoupon} />
})

const CouponField = observer(function CouponField() {
  const { coupon } = useModels().cart
  const [code, setCode] = useState(coupon.savedCoupon ?? '')
  const [error, setError] = useState<string>()

  const apply = async () => {
    setError(undefined)
    if (!code.trim()) return setError(S.pleaseFillCode)
    await coupon.applyCoupon(code).catch((reason: unknown) => setError(errorText(reason)))
  }
  const type = (typed: string) => {
    setCode(typed)
    setError(undefined)
    if (coupon.refusal) coupon.resetCoupon()
  }
  return (
    <Form className={styles.entry} onSubmit={() => void apply()}>
      <TextField
        label={S.couponCode}
        value={code}
        error={error ?? coupon.refusal}
        autoCapitalize="characters"
        autoComplete="off"
        autoCorrect="off"
        spellCheck={false}
        onChange={type}
      />
      <Button type="submit" look="soft" className={styles.apply} busy={coupon.calculatingDiscount}>
        {S.apply}
      </Button>
    </Form>
  )
})

const AppliedCoupon = observer(function AppliedCoupon() {
  const { app, cart } = useModels()
  const { couponObj } = cart
  if (!couponObj) return null
  const { code, amount, isPercentageDiscount } = couponObj
  return (
    <div className={styles.applied}>
      <Icon name="tag" />
      <p className={styles.coupon}>
        <b>{code}</b>
        {amount > 0 && <span>{isPercentageDiscount ? `${amount}%` : app.priceText(amount)}</span>}
      </p>
      <Button look="plain" size="s" className={styles.remove} onClick={() => cart.coupon.resetCoupon()}>
        {S.remove}
      </Button>
      <p className={styles.message}>{S.couponMsgSuccess}</p>
    </div>
  )
})
