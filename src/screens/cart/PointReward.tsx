/*
 * Turns reward points into an amount off the cart, through setRewardTotal. It has two states, told
 * apart by the reward in cartSums: before, the shopper picks a number of points; after, the same
 * button sets the reward back to 0.
 */
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { Button } from '@/kit/Button'
import { Slider } from '@/kit/form/Slider'
import { cartSums } from './cartSums'
import styles from './PointReward.module.css'

/** Takes reward points as money, up to what the cart costs. Whatever is taken off can be removed. */
export const PointReward = observer(function PointReward() {
  const { app, cart, point } = useModels()
  // Infinity stands for as many as possible. With 300 usable points the slider begins at 300; a
  // choice of 120 stays 120, but shrinks to 80 if only 80 remain usable.
  const [wanted, setWanted] = useState(Infinity)
  const { total, reward } = cartSums(cart)
  const isApplied = reward > 0
  // Unknown until the shop has told.
  const balance = point.point
  // The reward is added back to the total, so that an applied one doesn't lower its own limit.
  const usable = balance ? Math.min(balance.points, balance.countFor(total + reward)) : 0
  if (!isApplied && !balance?.worthOf(usable)) return null

  const chosen = Math.min(wanted, usable)
  // The balance may still be unknown while a reward is applied. Then the count is left out and
  // only the amount shows.
  const count = isApplied ? balance?.countFor(reward) : chosen
  const worth = isApplied ? reward : (balance?.worthOf(chosen) ?? 0)
  return (
    <section className={styles.reward}>
      <h2>{S.pointRewardMessage}</h2>
      {balance && (
        <p className={styles.rule}>
          {S.availablePoints(balance.points)} · <bdi>{app.priceText(balance.cartPriceRate)}</bdi> ={' '}
          {S.points(balance.cartPointsRate)}
        </p>
      )}
      {!isApplied && usable > 1 && (
        <Slider value={chosen} onChange={setWanted} min={1} max={usable} labels={[S.selectThePoint]} />
      )}
      <div className={styles.choice}>
        <output>
          {count !== undefined && (
            <b>
              <bdi>{S.points(count)}</bdi>
            </b>
          )}{' '}
          {app.billTexts([-worth])}
        </output>
        <Button
          size="s"
          look={isApplied ? 'plain' : 'soft'}
          className={isApplied ? styles.remove : undefined}
          onClick={() => cart.setRewardTotal(isApplied ? 0 : worth)}
        >
          {isApplied ? S.remove : S.apply}
        </Button>
      </div>
    </section>
  )
})
