import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { formatDuration } from '@/common/tools/formatDuration'
import { S } from '@/messages/S'
import type { BookingRules } from '@/entities/BookingRules'
import type { Product } from '@/entities/Product'
import { QuantityStepper } from '@/kit/form/QuantityStepper'
import { TextField } from '@/kit/form/TextField'
import { LoadedView } from '@/kit/loading/LoadedView'
import { useRetry } from '@/kit/loading/useRetry'
import { Skeleton } from '@/kit/Skeleton'
import styles from './ListingBooking.module.css'
import { BookingModel } from './purchase/BookingModel'
import { ShortDescription } from './ShortDescription'

/** Date and duration of a booking, with the shop's price for them. The booking itself is made on the shop's website. */
export const ListingBooking = observer(function ListingBooking({ product }: { product: Product }) {
  const [model] = useState(() => new BookingModel(product))
  const { cost } = model
  useEffect(() => void model.load(), [model])
  useRetry(cost)
  return (
    <div className={styles.booking}>
      <ShortDescription product={product} />
      <LoadedView
        of={model.rules}
        retry={model.load}
        placeholder={
          <>
            <Skeleton height={56} radius="var(--radius-m)" />
            <Skeleton height={48} radius="var(--radius-m)" />
            <Skeleton height={56} radius="var(--radius-m)" />
          </>
        }
      >
        {(rules) => (
          <>
            <TextField
              type="date"
              label={S.dateBooking}
              value={model.booking?.day ?? ''}
              min={rules.firstDay}
              max={rules.lastDay}
              required
              // The browser's own cross would empty the field.
              onChange={(day) => day && model.choose({ day })}
            />
            <div className={styles.duration}>
              <p>
                <b>{S.duration}</b>
                <span className={styles.block}>{blockText(rules)}</span>
              </p>
              <QuantityStepper
                label={S.duration}
                value={model.booking?.duration ?? rules.minDuration}
                min={rules.minDuration}
                max={rules.maxDuration}
                onChange={(duration) => model.choose({ duration })}
              />
            </div>
            <output className={styles.cost} aria-busy={cost.isLoading}>
              {cost.message ?? cost.value ?? <Skeleton width="60%" height={20} />}
            </output>
          </>
        )}
      </LoadedView>
    </div>
  )
})

/** "× 3 hours": what one step of the duration lasts. */
function blockText({ block }: BookingRules): string | undefined {
  if (!block) return undefined
  return `× ${formatDuration(block.count, block.unit)}`
}
