import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { S } from '@/messages/S'
import { priceRangeText } from '@/models/ProductFilter'
import { useModels } from '@/models/useModels'
import { Slider } from '@/kit/form/Slider'
import { useRetry } from '@/kit/loading/useRetry'
import type { FilterProps } from './FilterProps'
import { FilterSection } from './FilterSection'

export const PriceFilter = observer(function PriceFilter({ filter, onChange }: FilterProps) {
  const { app, price } = useModels()
  useRetry(price.highest)
  // Where the knobs can rest. At the far end any price will do.
  const stops = price.limits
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
