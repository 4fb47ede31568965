/*
 * Draws one coupon as a ticket with a stamp, a heading, its conditions and a foot. What it says
 * comes from couponTexts and whether it can still be used from couponRules, both judged for the
 * current shopper. The button hands the code to onSelect, and the caller decides what happens with
 * it. A coupon that is over shows the reason in place of the button.
 */
import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import type { Coupon } from '@/entities/Coupon'
import { useModels } from '@/models/useModels'
import { Button } from '@/kit/Button'
import { classes } from '@/kit/classes'
import { Icon } from '@/kit/Icon'
import styles from './CouponItem.module.css'
import { isExpiringSoon, isOver, usesLeft } from './couponRules'
import { couponAmount, couponConditions, couponDate, couponType, saysKindFirst } from './couponTexts'

interface CouponItemProps {
  coupon: Coupon
  /** What the button says. */
  action: string
  onSelect: (code: string) => void
}

/** A coupon as a ticket, with what it asks for and until when. */
export const CouponItem = observer(function CouponItem({ coupon, action, onSelect }: CouponItemProps) {
  const { app, user } = useModels()
  const { code, description, amount, freeShipping, isExpired } = coupon
  // Undefined means that no limit is known for this shopper, which is not the same as 0. The
  // number shows only above 1: three uses left give "x3", a single one gives nothing.
  const left = usesLeft(coupon, user.user)
  // Over covers more than expired. The foot names expiry first and otherwise says that the coupon
  // is used up.
  const isPast = isOver(coupon, user.user)
  // Free shipping takes the place of the value only if there is no amount. A coupon with free
  // shipping and an amount of 5 still shows its 5.
  const bringsFree = freeShipping && amount === 0
  const value = couponAmount(coupon, app)
  const type = bringsFree ? S.freeDelivery : couponType(coupon)
  // The key is needed because this element stands in an array in the heading, where the order of
  // kind and value depends on saysKindFirst. For free delivery it is false, which React leaves
  // out.
  const worth = !bringsFree && (
    <span key="worth" className={styles.worth}>
      {value}
    </span>
  )
  const date = couponDate(coupon)
  const isSoon = isExpiringSoon(coupon)
  return (
    <article
      className={classes(
        styles.coupon,
        isPast && styles.over,
        left !== undefined && left > 1 && styles.several,
      )}
    >
      <div className={styles.ticket}>
        <div className={styles.stamp}>
          <span className={styles.type} aria-hidden="true">
            {type}
          </span>
          {bringsFree ? (
            <Icon name="truck" size={32} />
          ) : (
            <b className={styles.amount} aria-hidden="true">
              {value}
            </b>
          )}
          {/* In Turkish an "i" would get a dot as a capital. */}
          <span className={styles.code} lang="en">
            {code}
          </span>
        </div>
        <div className={styles.body}>
          <h2>
            <span>{saysKindFirst() ? [type, ' ', worth] : [worth, ' ', type]}</span>
            {left !== undefined && left > 1 && <span className={styles.left}>x{left}</span>}
          </h2>
          {description && (
            <p>
              <bdi>{description}</bdi>
            </p>
          )}
          {couponConditions(coupon, app, user.user).map((condition) => (
            <p key={condition} className={styles.condition}>
              <bdi>{condition}</bdi>
            </p>
          ))}
          <div className={styles.foot}>
            <span className={classes(styles.date, isSoon && styles.soon)}>
              {isSoon && <Icon name="clock" size={14} />}
              {date}
            </span>
            {isPast ? (
              <span className={styles.end}>{isExpired ? S.expired : S.couponUsedUp}</span>
            ) : (
              <Button size="s" look="soft" onClick={() => onSelect(code)}>
                {action}
              </Button>
            )}
          </div>
        </div>
      </div>
    </article>
  )
})
