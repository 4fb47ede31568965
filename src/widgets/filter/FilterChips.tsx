import type { FilterChip, ProductFilter } from '@/models/ProductFilter'
import { Chip } from '@/kit/Chip'
import { ScrollRow } from '@/kit/list/ScrollRow'
import styles from './filter.module.css'

interface FilterChipsProps {
  /** From `useFilterChips`. */
  chips: readonly FilterChip[]
  onChange: (filter: ProductFilter) => void
}

/** What is chosen; a tap takes it away again. */
export function FilterChips({ chips, onChange }: FilterChipsProps) {
  if (chips.length === 0) return null
  return (
    <ScrollRow gap={8} className={styles.chosen}>
      {chips.map(({ key, label, rest }) => (
        <Chip key={key} selected onRemove={() => onChange(rest)}>
          {label}
        </Chip>
      ))}
    </ScrollRow>
  )
}
