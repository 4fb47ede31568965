import { Skeleton } from '@/kit/Skeleton'
import styles from './ChoiceSkeletons.module.css'

/** Holds the place of a list to choose from. */
export function ChoiceSkeletons() {
  return [0, 1].map((index) => (
    <div key={index} className={styles.choice}>
      <Skeleton width={24} height={24} radius="50%" />
      <Skeleton width="45%" height={14} />
    </div>
  ))
}
