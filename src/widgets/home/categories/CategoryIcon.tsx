import { useNavigator } from '@/routes'
import { VendeloImage } from '@/kit/VendeloImage'
import { openTarget } from '../openTarget'
import styles from './CategoryIcon.module.css'
import type { CategoryIconConfig } from './readCategoryIcons'

interface CategoryIconProps {
  item: CategoryIconConfig
  name: string | undefined
  noBackground: boolean
}

export function CategoryIcon({ item, name, noBackground }: CategoryIconProps) {
  const { image, colors, backgroundColor, originalColor, target } = item
  const navigator = useNavigator()
  const [first = 'var(--color-primary-text)'] = colors
  const hasBackground = !noBackground && !originalColor
  const grounds = backgroundColor ? [backgroundColor] : colors.length > 0 ? colors : [first]
  const style = {
    color: originalColor ? undefined : first,
    '--ground': hasBackground ? `linear-gradient(${[grounds[0], ...grounds].join()})` : undefined,
  }
  return (
    <button
      type="button"
      className={styles.icon}
      onClick={() => target && void openTarget(target, navigator)}
    >
      <span className={styles.square} style={style}>
        {image && <VendeloImage url={image} width="var(--icon)" tinted={!originalColor} />}
      </span>
      {name && <span className={styles.name}>{name}</span>}
    </button>
  )
}
