import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { rateOf } from '@/common/tools/money'
import { S } from '@/messages/S'
import { Services } from '@/services/Services'
import { priceRangeText } from '@/models/ProductFilter'
import { useLoaded } from '@/models/tools/useLoaded'
import { useModels } from '@/models/useModels'
import { Slider } from '@/kit/form/Slider'
import { useRetry } from '@/kit/loading/useRetry'
import type { FilterProps } from './FilterProps'
import { FilterSection } from './FilterSection'
import { priceLimits } from './priceLimits'

/** For as long as the shop hasn't told its highest. */
const USUAL_PRICE = 1000

export const PriceFilter = observer(function PriceFilter({ filter, onChange }: FilterProps) {
  const { app } = useModels()
  const highest = useLoaded(() => Services.getHighestPrice())
  useRetry(highest)
  // Where the knobs can rest. At the far end any price will do.
  const stops = priceLimits(highest.value || USUAL_PRICE, rateOf(app.currencyCode, app.currencyRate))
  const { minPrice = 0, maxPrice } = filter
  // While a knob is dragged.
  const [dragged, setDragged] = useState<readonly number[]>()
  /** The nearest stop at or above a price. */
  const stopOf = (amount: number) => {
    const stop = stops.findIndex((one) => one >= amount)
    return stop === -1 ? stops.length : stop
  }
  const chosen = [stopOf(minPrice), maxPrice === undefined ? stops.length : stopOf(maxPrice)]
  const pricesAt = ([from = 0, to = stops.length]: readonly number[]) => ({
    minPrice: stops[from] || undefined,
    maxPrice: stops[to],
  })
  const range = dragged ? pricesAt(dragged) : filter
  return (
    <FilterSection title={S.byPrice} value={priceRangeText(range, app) || S.anyPrice}>
      <Slider
        value={dragged ?? chosen}
        onChange={setDragged}
        onDone={(value) => {
          setDragged(undefined)
          onChange({ ...filter, ...pricesAt(value) })
        }}
        max={stops.length}
        valueText={(stop) => (stops[stop] === undefined ? S.anyPrice : app.priceText(stops[stop]))}
        labels={[S.lowestPrice, S.highestPrice]}
      />
    </FilterSection>
  )
})
