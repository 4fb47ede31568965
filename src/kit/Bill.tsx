import styles from './Bill.module.css'
import { classes } from './classes'
import { Skeleton } from './Skeleton'

export interface BillRow {
  label: string
  /** A second line: whose shipping it is. */
  note?: string | undefined
  /** Absent while it is being worked out. */
  amount: string | undefined
  /** Taken off, in a friendly colour. */
  less?: boolean
}

interface BillProps {
  rows: readonly BillRow[]
  /** What they come to, in large type. */
  total?: BillRow | undefined
}

/** How a price comes about. */
export function Bill({ rows, total }: BillProps) {
  return (
    <dl className={styles.bill}>
      {rows.map((row, i) => (
        // oxlint-disable-next-line react/no-array-index-key -- two parcels may be sent in the same way
        <Row key={i} {...row} />
      ))}
      {total && <Row {...total} className={styles.total} />}
    </dl>
  )
}

function Row({ label, note, amount, less, className }: BillRow & { className?: string | undefined }) {
  return (
    <div className={className}>
      <dt>
        {label}
        {note !== undefined && <small>{note}</small>}
      </dt>
      <dd className={classes(less && styles.less)}>{amount ?? <Skeleton width={64} height="1em" />}</dd>
    </div>
  )
}
