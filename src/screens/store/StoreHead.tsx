import { observer } from 'mobx-react-lite'
import type { RefObject } from 'react'
import { S } from '@/messages/S'
import type { Store } from '@/entities/Store'
import { useModels } from '@/models/useModels'
import { Avatar } from '@/kit/Avatar'
import { Button } from '@/kit/Button'
import { launch } from '@/kit/launch'
import { ScrollRow } from '@/kit/list/ScrollRow'
import { PageHeading } from '@/kit/page/PageHeading'
import { Skeleton } from '@/kit/Skeleton'
import { chatWith } from '@/widgets/contact/chatWith'
import { directionsTo } from '@/widgets/store/directionsTo'
import { StoreRating } from '@/widgets/store/StoreRating'
import styles from './StoreHead.module.css'

interface StoreHeadProps {
  store: Store
  title: RefObject<HTMLDivElement | null>
}

/** Who the store is, and the quickest ways to it. */
export const StoreHead = observer(function StoreHead({ store, title }: StoreHeadProps) {
  const { name, image, address, phone } = store
  const chat = chatWith(store, useModels().app)
  const directions = directionsTo(store)
  return (
    <header className={styles.head}>
      <span className={styles.logo}>
        <Avatar src={image} name={name} size={76} />
      </span>
      <div ref={title} className={styles.name}>
        {name ? <PageHeading>{name}</PageHeading> : <Skeleton width="60%" height={24} />}
      </div>
      <p className={styles.facts}>
        <StoreRating store={store} size={14} />
        {address && (
          <span className={styles.address}>
            <bdi>{address}</bdi>
          </span>
        )}
      </p>
      <ScrollRow gap={8} className={styles.ways}>
        {chat && (
          <Button size="s" look="soft" icon="message_circle" onClick={chat}>
            {S.message}
          </Button>
        )}
        {phone && (
          <Button size="s" look="soft" icon="phone" onClick={() => void launch(`tel:${phone}`)}>
            {S.phone}
          </Button>
        )}
        {directions && (
          <Button size="s" look="soft" icon="navigation" onClick={directions}>
            {S.directions}
          </Button>
        )}
      </ScrollRow>
    </header>
  )
})
