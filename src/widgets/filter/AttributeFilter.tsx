import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { S } from '@/messages/S'
import type { FilterAttributeModel } from '@/models/FilterAttributeModel'
import { toggleTerm, type ProductFilter } from '@/models/ProductFilter'
import { useModels } from '@/models/useModels'
import { Chip } from '@/kit/Chip'
import { useOnline } from '@/kit/loading/useOnline'
import { useRetry } from '@/kit/loading/useRetry'
import { Skeleton } from '@/kit/Skeleton'
import { Tabs } from '@/kit/Tabs'
import { attributeLabel } from '@/widgets/product/attributeLabel'
import { ColorDot } from '@/widgets/product/ColorDot'
import styles from './filter.module.css'
import type { FilterProps } from './FilterProps'
import { FilterSection } from './FilterSection'

/** The shop's attributes, and the terms of the one that is looked at. */
export const AttributeFilter = observer(function AttributeFilter({ filter, onChange }: FilterProps) {
  const { app, filterAttribute } = useModels()
  const { lstProductAttribute: attributes = [] } = filterAttribute
  const [tapped, setTapped] = useState<string>()
  const shown = attributes.find(({ id }) => id === (tapped ?? filter.attribute?.id)) ?? attributes[0]
  const id = shown?.id
  useRetry(filterAttribute.loaded)
  useEffect(() => {
    if (id) void filterAttribute.getAttr({ id })
  }, [filterAttribute, id])
  useOnline(() => id && void filterAttribute.getAttr({ id }))
  if (!shown) return null
  const chosen = filter.attribute?.id === id ? filter.attribute?.terms : undefined
  const replaced = chosen ? undefined : chosenTerms(filter, filterAttribute)
  const isColor = /colou?r/.test(shown.slug ?? '')
  return (
    <FilterSection title={S.attributes}>
      <div className={styles.tabs}>
        <Tabs
          tabs={attributes.map((attribute) => ({
            value: attribute.id,
            label: attributeLabel(app.langCode, attribute.name),
          }))}
          value={shown.id}
          onChange={setTapped}
        />
      </div>
      {replaced && <p className={styles.note}>{S.replacesFilter(replaced)}</p>}
      <div className={styles.chips}>
        {filterAttribute.termsOf(shown.id)?.map((term) => (
          <Chip
            key={term.id}
            selected={chosen?.includes(term.id) ?? false}
            before={isColor && <ColorDot name={term.name} />}
            onClick={() =>
              onChange({
                ...filter,
                attribute: toggleTerm(filter.attribute, { id: shown.id, slug: shown.slug ?? '' }, term.id),
              })
            }
          >
            {term.name}
          </Chip>
        )) ?? [72, 96, 64].map((width) => <Skeleton key={width} width={width} height={38} radius={19} />)}
      </div>
    </FilterSection>
  )
})

/** The terms by which the list is filtered, in one text: the shop filters by one attribute at a time. */
function chosenTerms({ attribute }: ProductFilter, model: FilterAttributeModel): string | undefined {
  const terms = attribute && model.termsOf(attribute.id)?.filter(({ id }) => attribute.terms.includes(id))
  return terms?.map(({ name }) => name).join(', ')
}
