import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { S } from '@/messages/S'
import type { User } from '@/entities/User'
import type { UserPoints } from '@/entities/UserPoints'
import { Loaded } from '@/models/tools/Loaded'
import { useRetry } from '@/models/tools/useRetry'
import { useAfterFirstLayout } from '@/routes'
import { Services } from '@/services/Services'
import { Failure } from '@/kit/Failure'
import { ListCard, ListRow } from '@/kit/ListRow'
import { Page } from '@/kit/Page'
import { Skeleton } from '@/kit/Skeleton'
import { Tag } from '@/kit/Tag'
import { OwnPage } from '@/widgets/OwnPage'
import styles from './UserPoint.module.css'

/** The shopper's reward points and where they came from. */
export const UserPoint = observer(function UserPoint() {
  return <OwnPage title={S.myPoints}>{(user) => <Points user={user} />}</OwnPage>
})

const Points = observer(function Points({ user }: { user: User }) {
  const [points] = useState(() => new Loaded<UserPoints>())
  const load = () => points.load(() => Services.getUserPoints(user))
  useAfterFirstLayout(() => void load())
  useRetry(points)
  const { value, message } = points
  return (
    <Page title={S.myPoints} grey padded narrow onRefresh={load}>
      {value === undefined && message !== undefined ? (
        <Failure error={message} onRetry={() => void load()} />
      ) : (
        <>
          <div className={styles.balance}>
            <span className={styles.sum}>{value?.points ?? <Skeleton width={80} height={40} />}</span>
            {S.myPoints}
          </div>
          <ListCard title={S.events}>
            {value === undefined && placeholders}
            {value?.events.length === 0 && <p className={styles.none}>{S.pointsShowHere}</p>}
            {value?.events.map(({ id, description, date, points: change }) => (
              <ListRow
                key={id}
                title={description}
                subtitle={date}
                end={
                  <Tag tone={change.startsWith('-') ? undefined : 'success'}>
                    <bdi>{change}</bdi>
                  </Tag>
                }
              />
            ))}
          </ListCard>
        </>
      )}
    </Page>
  )
})

const placeholders = [1, 2, 3].map((row) => (
  <ListRow
    key={row}
    title={<Skeleton width="60%" height={16} />}
    subtitle={<Skeleton width={80} height={12} />}
  />
))
