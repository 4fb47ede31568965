import { observer } from 'mobx-react-lite'
import type { ProductAttribute } from '@/entities/ProductAttribute'
import { useModels } from '@/models/useModels'
import { attributeLabel } from '@/widgets/product/attributeLabel'
import { ColorDot } from '@/widgets/product/ColorDot'
import styles from './AdditionalInformation.module.css'

/** A table of the attributes that aren't there to be chosen: material, weight. */
export const AdditionalInformation = observer(function AdditionalInformation({
  attributes,
}: {
  attributes: readonly ProductAttribute[]
}) {
  const { langCode } = useModels().app
  return (
    <dl>
      {attributes.map(({ name, options }) => (
        <div key={name} className={styles.row}>
          <dt>{attributeLabel(langCode, name)}</dt>
          <dd dir="auto">
            {name === 'color'
              ? options.map((option) => (
                  <span key={option.name}>
                    <ColorDot name={option.name} />
                    {option.name}
                  </span>
                ))
              : options.map((option) => option.name).join(', ')}
          </dd>
        </div>
      ))}
    </dl>
  )
})
