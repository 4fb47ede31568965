import { observer } from 'mobx-react-lite'
import { longDate } from '@/common/tools/dates'
import { plainText } from '@/common/tools/decodeText'
import { S } from '@/messages/S'
import type { Review } from '@/entities/Review'
import { useAfterFirstLayout } from '@/routes'
import { Avatar } from '@/kit/Avatar'
import { Empty } from '@/kit/Empty'
import { LongList } from '@/kit/list/LongList'
import { LoadedView } from '@/kit/loading/LoadedView'
import { Skeleton } from '@/kit/Skeleton'
import { Stars } from '@/kit/Stars'
import styles from './Reviews.module.css'
import type { StoreVisit } from './StoreVisit'

/** What shoppers wrote about a store. */
export const Reviews = observer(function Reviews({ visit }: { visit: StoreVisit }) {
  useAfterFirstLayout(() => void (visit.reviews.value ?? visit.loadReviews()))
  return (
    <LoadedView of={visit.reviews} placeholder={<Skeleton lines={8} className={styles.reviews} />}>
      {(reviews) =>
        reviews.length === 0 ? (
          <Empty icon="star" title={S.noReviews} />
        ) : (
          <div className={styles.reviews}>
            <LongList items={reviews}>{renderReview}</LongList>
          </div>
        )
      }
    </LoadedView>
  )
})

const renderReview = ({ name, avatar, rating, createdAt, content }: Review) => (
  <article className={styles.review}>
    <Avatar src={avatar} name={name} size={40} />
    <div>
      <h2 className={styles.name}>{name}</h2>
      <p className={styles.facts}>
        <Stars rating={rating} size={13} />
        {createdAt && longDate(createdAt)}
      </p>
    </div>
    <p dir="auto" className={styles.text}>
      {plainText(content)}
    </p>
  </article>
)
