import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { Button } from '@/kit/Button'
import { Slider } from '@/kit/form/Slider'
import { cartSums } from './cartSums'
import styles from './PointReward.module.css'

/** Takes reward points as money, up to what the cart costs. */
export const PointReward = observer(function PointReward() {
  const { app, cart, point } = useModels()
  const [wanted, setWanted] = useState(Infinity)
  const { points = 0, cartPriceRate = 0, cartPointsRate = 0 } = point.point ?? {}
  if (points <= 0 || cartPriceRate <= 0 || cartPointsRate <= 0) return null

  const worthOf = (count: number) => (count * cartPriceRate) / cartPointsRate
  const pointsFor = (amount: number) =>
    Math.ceil(Number(((amount * cartPointsRate) / cartPriceRate).toFixed(6)))
  const { total, reward } = cartSums(cart)
  const usable = Math.min(points, pointsFor(total + reward))
  const isApplied = reward > 0
  const count = isApplied ? pointsFor(reward) : Math.min(wanted, usable)
  if (usable === 0) return null
  return (
    <section className={styles.reward}>
      <h2>{S.pointRewardMessage}</h2>
      <p className={styles.rule}>
        {S.availablePoints(points)} · <bdi>{app.priceText(cartPriceRate)}</bdi> = {S.points(cartPointsRate)}
      </p>
      {!isApplied && usable > 1 && (
        <Slider value={count} onChange={setWanted} min={1} max={usable} labels={[S.selectThePoint]} />
      )}
      <div className={styles.choice}>
        <output>
          <b>
            <bdi>{S.points(count)}</bdi>
          </b>{' '}
          <bdi>−{app.priceText(isApplied ? reward : worthOf(count))}</bdi>
        </output>
        <Button
          size="s"
          look={isApplied ? 'plain' : 'soft'}
          className={isApplied ? styles.remove : undefined}
          onClick={() => cart.setRewardTotal(isApplied ? 0 : worthOf(count))}
        >
          {isApplied ? S.remove : S.apply}
        </Button>
      </div>
    </section>
  )
})
