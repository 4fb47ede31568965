import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import type { ProductOrder } from '@/models/ProductFilter'
import { RadioList } from '@/kit/form/RadioList'
import { Switch } from '@/kit/form/Switch'
import { ListRow } from '@/kit/list/ListRow'
import { Sheet } from '@/kit/overlays/Sheet'
import type { FilterProps } from '@/widgets/filter/FilterProps'
import styles from './ProductsScreen.module.css'

interface SortSheetProps extends FilterProps {
  open: boolean
  onClose: () => void
}

/** The order of a list, and which goods of the shop's choice it is kept to. */
export const SortSheet = observer(function SortSheet({ open, onClose, filter, onChange }: SortSheetProps) {
  const choose = (next: FilterProps['filter']) => {
    onClose()
    onChange(next)
  }
  const orders: { value: ProductOrder | 'date'; label: string }[] = [
    { value: 'date', label: S.date },
    { value: 'popularity', label: S.mostPopular },
    { value: 'cheapest', label: S.priceRising },
    { value: 'dearest', label: S.priceFalling },
  ]
  return (
    <Sheet open={open} onClose={onClose} title={S.sortBy}>
      <RadioList
        onClose={onClose}
        label={S.sortBy}
        options={orders}
        value={filter.order ?? 'date'}
        onChange={(order) => choose({ ...filter, order: order === 'date' ? undefined : order })}
      />
      <hr className={styles.line} />
      <ListRow
        icon="star"
        title={S.featured}
        end={
          <Switch
            checked={filter.featured ?? false}
            onChange={(on) => choose({ ...filter, featured: on || undefined })}
          />
        }
      />
      <ListRow
        icon="percent"
        title={S.onSale}
        end={
          <Switch
            checked={filter.onSale ?? false}
            onChange={(on) => choose({ ...filter, onSale: on || undefined })}
          />
        }
      />
    </Sheet>
  )
})
