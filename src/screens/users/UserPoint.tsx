import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { S } from '@/messages/S'
import type { User } from '@/entities/User'
import { Services } from '@/services/Services'
import { useLoaded } from '@/models/tools/useLoaded'
import { ListCard, ListRow } from '@/kit/list/ListRow'
import { LoadedView } from '@/kit/loading/LoadedView'
import { Page } from '@/kit/page/Page'
import { Skeleton } from '@/kit/Skeleton'
import { Tag } from '@/kit/Tag'
import { OwnPage } from '@/widgets/OwnPage'
import styles from './UserPoint.module.css'

/** The shopper's reward points and where they came from. */
export const UserPoint = observer(function UserPoint() {
  return <OwnPage title={S.myPoints}>{(user) => <Points user={user} />}</OwnPage>
})

const Points = observer(function Points({ user }: { user: User }) {
  const points = useLoaded(() => Services.getUserPoints(user))
  return (
    <Page title={S.myPoints} grey padded narrow onRefresh={points.reload}>
      <LoadedView
        of={points}
        placeholder={<Balance sum={<Skeleton width={80} height={40} />}>{placeholders}</Balance>}
      >
        {({ points: sum, events }) => (
          <Balance sum={sum}>
            {events.length === 0 && <p className={styles.none}>{S.pointsShowHere}</p>}
            {events.map(({ id, description, date, points: change }) => (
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
          </Balance>
        )}
      </LoadedView>
    </Page>
  )
})

const Balance = observer(function Balance({ sum, children }: { sum: ReactNode; children: ReactNode }) {
  return (
    <>
      <div className={styles.balance}>
        <span className={styles.sum}>{sum}</span>
        {S.myPoints}
      </div>
      <ListCard title={S.events}>{children}</ListCard>
    </>
  )
})

const placeholders = [1, 2, 3].map((row) => (
  <ListRow
    key={row}
    title={<Skeleton width="60%" height={16} />}
    subtitle={<Skeleton width={80} height={12} />}
  />
))
