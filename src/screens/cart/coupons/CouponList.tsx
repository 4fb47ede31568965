/*
 * Loads the coupons for the current shopper, narrows them by the search text and lets one be
 * chosen. The choice has two meanings: opened from the cart, the page only returns the code and
 * its opener applies it; opened elsewhere, the code is saved for later as well. Loading and the
 * empty result are shown in the place of the list.
 */
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { S } from '@/messages/S'
import { Services } from '@/services/Services'
import { useLoaded } from '@/models/tools/useLoaded'
import { useModels } from '@/models/useModels'
import { useClosePage, type Routes } from '@/routes'
import { Empty } from '@/kit/Empty'
import { SearchField } from '@/kit/form/SearchField'
import { LoadedView } from '@/kit/loading/LoadedView'
import { showSnackBar } from '@/kit/notices/showSnackBar'
import { AppBar } from '@/kit/page/AppBar'
import { Page } from '@/kit/page/Page'
import { Skeleton } from '@/kit/Skeleton'
import { CouponItem } from './CouponItem'
import styles from './CouponList.module.css'
import { isListed, isOver } from './couponRules'

/** The shop's coupons, to use at once or to save for the cart. */
export default observer(function CouponList({ code = '', isFromCart = false }: Routes['/coupons']) {
  const { cart, user } = useModels()
  const closePage = useClosePage()
  // A code from the route is only the first search text. The shopper can change or clear it.
  const [search, setSearch] = useState(code)
  const coupons = useLoaded(() => Services.getCoupons(user.user), user.user?.id)

  const select = (chosen: string) => {
    if (!isFromCart) {
      // Saved before the page closes. From the cart this is skipped, since CouponEntry puts the
      // returned code into its form and sends it at once.
      cart.coupon.saveForLater(chosen)
      showSnackBar(S.couponHasBeenSavedSuccessfully)
    }
    closePage(chosen)
  }
  // Until the coupons are there the list is empty. The sort compares 0 for usable with 1 for over
  // and keeps the order within both groups: usable A, over B, usable C become A, C, B. It runs on
  // each render, so it follows the search and the shopper.
  const shown = (coupons.value?.coupons ?? [])
    .filter((coupon) => isListed(coupon, search, user.user))
    // What can't be used any more stands last.
    .toSorted((one, other) => Number(isOver(one, user.user)) - Number(isOver(other, user.user)))
  return (
    <Page
      grey
      padded
      narrow
      bar={
        <AppBar
          title={S.chooseCoupon}
          middle={
            <SearchField
              value={search}
              onChange={setSearch}
              placeholder={S.couponCode}
              autoCapitalize="characters"
            />
          }
        />
      }
    >
      <LoadedView
        of={coupons}
        placeholder={
          <ul className={styles.list}>
            {[1, 2, 3, 4].map((place) => (
              <li key={place}>
                <Skeleton height={148} radius={12} />
              </li>
            ))}
          </ul>
        }
      >
        {() =>
          shown.length === 0 ? (
            <Empty icon="tag" title={search ? S.noResultFound : S.noCoupons} />
          ) : (
            <ul className={styles.list}>
              {shown.map((coupon) => (
                <li key={coupon.id}>
                  <CouponItem
                    coupon={coupon}
                    action={isFromCart ? S.useNow : S.saveForLater}
                    onSelect={select}
                  />
                </li>
              ))}
            </ul>
          )
        }
      </LoadedView>
    </Page>
  )
})
