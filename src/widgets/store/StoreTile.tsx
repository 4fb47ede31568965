import { kDefaultStoreImage } from '@/common/config'
import type { Store } from '@/entities/Store'
import { openStore } from '@/routes'
import { CardName } from '@/kit/CardName'
import { Picture } from '@/kit/Picture'
import { StoreRating } from './StoreRating'
import styles from './StoreTile.module.css'

/** A store as a small picture with its name, for rows of several. It fills the available width. */
export function StoreTile({ store }: { store: Store }) {
  return (
    <article className={styles.tile}>
      <Picture
        src={store.image ?? kDefaultStoreImage}
        alt=""
        size="small"
        ratio={1}
        className={styles.picture}
      />
      <CardName name={store.name} onOpen={() => openStore(store)} className={styles.name} />
      <StoreRating store={store} size={10} />
    </article>
  )
}
