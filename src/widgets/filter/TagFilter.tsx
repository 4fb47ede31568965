import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { Chip } from '@/kit/Chip'
import { useRetry } from '@/kit/loading/useRetry'
import styles from './filter.module.css'
import type { FilterProps } from './FilterProps'
import { FilterSection } from './FilterSection'

/** Of more tags than this, the rest show after a tap. */
const FIRST_TAGS = 12

export const TagFilter = observer(function TagFilter({ filter, onChange }: FilterProps) {
  const { tagList = [], loaded } = useModels().tag
  useRetry(loaded)
  const [isWhole, setWhole] = useState(false)
  if (tagList.length === 0) return null
  const isShort = !isWhole && tagList.length > FIRST_TAGS + 1
  const tags = isShort ? tagList.filter(({ id }, i) => i < FIRST_TAGS || id === filter.tagId) : tagList
  return (
    <FilterSection title={S.byTag}>
      <div className={styles.chips}>
        {tags.map(({ id, name }) => (
          <Chip
            key={id}
            selected={id === filter.tagId}
            onClick={() => onChange({ ...filter, tagId: id === filter.tagId ? undefined : id })}
          >
            {name}
          </Chip>
        ))}
        {isShort && (
          <Chip icon="more_horizontal" onClick={() => setWhole(true)}>
            {S.seeAll}
          </Chip>
        )}
      </div>
    </FilterSection>
  )
})
