import { capitalize } from '@/common/tools/text'
import type { ProductAttribute } from '@/entities/ProductAttribute'
import { ColorDot } from '@/widgets/product/ColorDot'
import styles from './AdditionalInformation.module.css'

/** A table of the attributes that aren't there to be chosen: material, weight. */
export function AdditionalInformation({ attributes }: { attributes: readonly ProductAttribute[] }) {
  return (
    <dl>
      {attributes.map(({ name, options }) => (
        <div key={name} className={styles.row}>
          <dt>{capitalize(name)}</dt>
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
}
