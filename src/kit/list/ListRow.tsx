import type { ReactNode } from 'react'
import { classes } from '../classes'
import type { IconName } from '../featherIcons'
import { Icon } from '../Icon'
import styles from './ListRow.module.css'

interface ListRowProps {
  title: ReactNode
  subtitle?: ReactNode
  icon?: IconName | undefined
  /** In place of the icon: a picture, an avatar, a flag. */
  start?: ReactNode
  /** The present value, in quiet type. */
  value?: ReactNode
  /** A switch, a price, a badge. */
  end?: ReactNode
  /** Makes the whole row a button. */
  onClick?: () => void
  /** The arrow of a row that leads on; a tappable row has it unless `end` or `false` is given. */
  arrow?: boolean
  selected?: boolean
}

export function ListRow({
  title,
  subtitle,
  icon,
  start,
  value,
  end,
  onClick,
  arrow = onClick !== undefined && end === undefined,
  selected,
}: ListRowProps) {
  const content = (
    <>
      {start ?? (icon && <Icon name={icon} className={styles.icon} />)}
      <span className={styles.texts}>
        <span className={styles.title}>{title}</span>
        {subtitle !== undefined && <span className={styles.subtitle}>{subtitle}</span>}
      </span>
      {value !== undefined && (
        <span className={styles.value} data-clear>
          {value}
        </span>
      )}
      {end}
      {selected && <Icon name="check" size={20} className={styles.check} />}
      {arrow && !selected && <Icon name="chevron_right" size={18} className={styles.arrow} />}
    </>
  )
  if (!onClick) {
    // A tap anywhere on the row reaches the switch at its end.
    const Row = end === undefined ? 'div' : 'label'
    return <Row className={styles.row}>{content}</Row>
  }
  return (
    <button
      type="button"
      className={classes(styles.row, styles.tappable)}
      onClick={onClick}
      aria-current={selected || undefined}
    >
      {content}
    </button>
  )
}

/** Rows that belong together, on a card. */
export function ListCard({ title, children }: { title?: ReactNode; children: ReactNode }) {
  return (
    <section>
      {title !== undefined && <h2 className={styles.heading}>{title}</h2>}
      <div className={styles.card}>{children}</div>
    </section>
  )
}
