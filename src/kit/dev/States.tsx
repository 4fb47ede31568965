/*
 * Shows what stands in for content: skeletons and a spinner while it loads, a picture without a
 * source, an empty view and a failure. It keeps no state, and its buttons change nothing.
 */
import { Button } from '../Button'
import { Empty } from '../Empty'
import { Failure } from '../loading/Failure'
import { Picture } from '../Picture'
import { Skeleton } from '../Skeleton'
import { Spinner } from '../Spinner'
import styles from './dev.module.css'
import { sample } from './words'

export function States() {
  const words = sample()
  // The spinner gets a box with a height of its own, between the skeletons and the empty view.
  return (
    <div className={styles.padded}>
      <div className={styles.line}>
        {[0, 1].map((i) => (
          <div key={i} style={{ flex: 1 }}>
            <Skeleton ratio={1.2} radius={16} />
            <Skeleton lines={2} />
          </div>
        ))}
        <Picture src={undefined} alt="" ratio={1.2} width={90} />
      </div>
      <div style={{ height: 100 }}>
        <Spinner />
      </div>
      <Empty
        icon="shopping_bag"
        title={words.long}
        text={words.text}
        action={<Button>{words.short}</Button>}
      />
      <Failure error={words.text} onRetry={() => {}} />
    </div>
  )
}
