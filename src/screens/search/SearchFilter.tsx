import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { S } from '@/messages/S'
import type { ProductFilter } from '@/models/ProductFilter'
import { Button } from '@/kit/Button'
import { ButtonRow } from '@/kit/ButtonRow'
import { Chip } from '@/kit/Chip'
import { ScrollRow } from '@/kit/list/ScrollRow'
import { Sheet } from '@/kit/overlays/Sheet'
import { AttributeFilter } from '@/widgets/filter/AttributeFilter'
import { PriceFilter } from '@/widgets/filter/PriceFilter'
import { TagFilter } from '@/widgets/filter/TagFilter'
import { useFilterChips } from '@/widgets/filter/useFilterChips'
import { CategoryFilter } from './CategoryFilter'
import styles from './SearchFilter.module.css'
import type { SearchVisit } from './SearchVisit'

export const isFiltered = (filter: ProductFilter) =>
  Object.values(filter).some((value) => value !== undefined)

/** The filter of a search: what is chosen, as chips, and the sheet to choose from. It holds once the sheet has closed. */
export const SearchFilter = observer(function SearchFilter({ visit }: { visit: SearchVisit }) {
  const [isOpen, setOpen] = useState(false)
  const [draft, setDraft] = useState<ProductFilter>()
  const chosen = visit.search.filter
  const filter = draft ?? chosen
  const chips = useFilterChips(filter)
  const apply = (next: ProductFilter) => {
    setOpen(false)
    setDraft(undefined)
    if (next !== chosen) visit.filterBy(next)
  }
  const choice = { filter, onChange: setDraft }
  return (
    <div className={styles.strip}>
      <ScrollRow gap={8} className={styles.chips}>
        <Chip icon="sliders" onClick={() => setOpen(true)}>
          {S.filter}
        </Chip>
        {chips.map(({ key, label, rest }) => (
          <Chip key={key} selected onRemove={() => apply(rest)}>
            {label}
          </Chip>
        ))}
      </ScrollRow>
      <Sheet
        open={isOpen}
        onClose={() => apply(filter)}
        title={S.filter}
        footer={
          <ButtonRow>
            <Button look="outline" disabled={!isFiltered(filter)} onClick={() => setDraft({})}>
              {S.reset}
            </Button>
            <Button onClick={() => apply(filter)}>{S.apply}</Button>
          </ButtonRow>
        }
      >
        <div className={styles.panels}>
          <TagFilter {...choice} />
          <CategoryFilter {...choice} />
          <PriceFilter {...choice} />
          <AttributeFilter {...choice} />
        </div>
      </Sheet>
    </div>
  )
})
