import { classes } from './classes'
import type { IconName } from './featherIcons'
import styles from './Icon.module.css'

interface GlyphProps {
  /** A name without a shape leaves its place empty. */
  name: string
  size?: number
  filled?: boolean
  className?: string | undefined
}

const pointsAlong = /_(left|right)$|^log_|^list$/

/** An icon that outside data names. Views that know their icon use `Icon`. */
export function Glyph({ name, size = 22, filled, className }: GlyphProps) {
  return (
    <svg
      className={classes(
        styles.icon,
        filled && styles.filled,
        pointsAlong.test(name) && styles.directional,
        className,
      )}
      width={size}
      height={size}
      aria-hidden="true"
    >
      <use href={`#icon-${name}`} />
    </svg>
  )
}

interface IconProps extends GlyphProps {
  name: IconName
}

export const Icon: (props: IconProps) => React.JSX.Element = Glyph
