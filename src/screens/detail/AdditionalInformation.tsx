import { capitalize } from '@/common/tools/text'
import type { ProductAttribute } from '@/models/entities/ProductAttribute'
import styles from './AdditionalInformation.module.css'
import { swatchColor } from './choice/swatchColor'

/** The facts of a product as a table. */
export function AdditionalInformation({ attributes }: { attributes: readonly ProductAttribute[] }) {
  return (
    <dl className={styles.table}>
      {attributes.map(({ name, options }) => (
        <div key={name} className={styles.row}>
          <dt>{capitalize(name)}</dt>
          <dd>
            {name === 'color'
              ? options.map((option) => (
                  <span key={option.name} className={styles.color}>
                    <i style={{ background: swatchColor(option.name) }} />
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
