import type { ReactNode } from 'react'
import { kDefaultStoreImage } from '@/common/config'
import { S } from '@/messages/S'
import type { Store } from '@/entities/Store'
import { openStore } from '@/routes'
import { Avatar } from '@/kit/Avatar'
import { CardName } from '@/kit/CardName'
import { Icon } from '@/kit/Icon'
import { Picture } from '@/kit/Picture'
import { Skeleton } from '@/kit/Skeleton'
import styles from './StoreCard.module.css'

interface StoreCardProps {
  store: Store
  /** Also its phone number, and what it lacks. */
  showAll?: boolean
  /** A button at the end of the card. */
  action?: ReactNode
}

/** A store with its banner, for lists. A tap opens its page. */
export function StoreCard({ store, showAll = false, action }: StoreCardProps) {
  const isRated = store.rating > 0
  return (
    <article className={styles.card}>
      <Picture
        src={store.banner ?? kDefaultStoreImage}
        alt=""
        size="medium"
        ratio={0.36}
        className={styles.banner}
      />
      {(isRated || showAll) && (
        <span className={styles.rating}>
          <Icon name="star" size={13} filled={isRated} />
          {isRated ? store.rating.toFixed(1) : S.notRated}
          {isRated && <span className="visually-hidden"> / 5</span>}
        </span>
      )}
      <div className={styles.foot}>
        <span className={styles.logo}>
          <Avatar src={store.image} name={store.name} size={52} />
        </span>
        <div className={styles.texts}>
          <CardName name={store.name} onOpen={() => openStore(store)} className={styles.name} />
          <p className={styles.address}>{store.address}</p>
          {showAll && (
            <p className={styles.phone}>
              <Icon name="phone" size={12} />
              <span className="visually-hidden">{S.phone}</span>
              {store.phone ? <span dir="ltr">{store.phone}</span> : S.unavailable}
            </p>
          )}
        </div>
        {action && <div className={styles.action}>{action}</div>}
      </div>
    </article>
  )
}

export function StoreCardSkeleton({ showAll = false }: Pick<StoreCardProps, 'showAll'>) {
  return (
    <div className={styles.card}>
      <Skeleton ratio={0.36} radius={0} />
      <div className={styles.foot}>
        <Skeleton width={52} height={52} radius="50%" className={styles.logo} />
        <div className={styles.texts}>
          <Skeleton lines={showAll ? 3 : 2} />
        </div>
      </div>
    </div>
  )
}
