import { observer } from 'mobx-react-lite'
import { plainText } from '@/common/tools/decodeText'
import { formatDateString } from '@/common/tools/relativeTime'
import type { Review } from '@/entities/Review'
import { S } from '@/messages/S'
import { useRetry } from '@/models/tools/useRetry'
import { useAfterFirstLayout } from '@/routes'
import { Avatar } from '@/kit/Avatar'
import { Empty } from '@/kit/Empty'
import { Failure } from '@/kit/Failure'
import { LongList } from '@/kit/LongList'
import { Skeleton } from '@/kit/Skeleton'
import { Stars } from '@/kit/Stars'
import styles from './Reviews.module.css'
import type { StoreVisit } from './StoreVisit'

/** What shoppers wrote about a store. */
export const Reviews = observer(function Reviews({ visit }: { visit: StoreVisit }) {
  const { value: reviews, message } = visit.reviews
  useAfterFirstLayout(() => void (reviews ?? visit.loadReviews()))
  useRetry(visit.reviews)
  if (message !== undefined && !reviews)
    return <Failure error={message} onRetry={() => void visit.loadReviews()} />
  if (reviews?.length === 0) return <Empty icon="star" title={S.noReviews} />
  return (
    <div className={styles.reviews}>
      {reviews ? <LongList items={reviews}>{renderReview}</LongList> : <Skeleton lines={8} />}
    </div>
  )
})

const renderReview = ({ name, avatar, rating, createdAt, content }: Review) => (
  <article className={styles.review}>
    <Avatar src={avatar} name={name} size={40} />
    <div>
      <h3 className={styles.name}>{name}</h3>
      <p className={styles.facts}>
        <Stars rating={rating} size={13} />
        {formatDateString(createdAt)}
      </p>
    </div>
    <p dir="auto" className={styles.text}>
      {plainText(content)}
    </p>
  </article>
)
