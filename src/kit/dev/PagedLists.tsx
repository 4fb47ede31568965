/*
 * Shows a paged list in the layout or state that is picked with a chip. `PagedLists` hands the
 * chosen kind to `ThingList` as its key, too, so another choice mounts a new list with a new
 * `Things`. That store is what `PagedItems` gets: `loadMore` appends a page, ends the list or sets
 * an error, depending on the kind.
 */
import { makeAutoObservable, runInAction } from 'mobx'
import { useState } from 'react'
import { pause } from '@/common/tools/pause'
import { Avatar } from '../Avatar'
import { Chip } from '../Chip'
import { Empty } from '../Empty'
import { ListRow } from '../list/ListRow'
import { PagedItems } from '../list/PagedItems'
import { Picture } from '../Picture'
import { Price } from '../Price'
import { Skeleton } from '../Skeleton'
import styles from './dev.module.css'
import { picture, sample } from './words'

interface Thing {
  id: string
  hue: number
  ratio: number
}

/** Answers like a shop with 500 products, in pages of 20. */
class Things {
  items: readonly Thing[] = []
  isLoading = false
  isEnded = false
  error: unknown = undefined
  #kind: Kind

  constructor(kind: Kind) {
    this.#kind = kind
    // `autoBind` keeps `this` intact when `loadMore` is passed on as a plain function. MobX can't
    // see the private `#kind`, which does no harm as it never changes.
    makeAutoObservable(this, {}, { autoBind: true })
  }

  get isEmpty() {
    return this.isEnded && this.items.length === 0
  }

  async loadMore() {
    // Keeps a page from being added twice. A failure sets neither flag, so a later call tries
    // again, after clearing the error.
    if (this.isLoading || this.isEnded) return
    this.isLoading = true
    this.error = undefined
    await pause(500)
    // What follows an `await` is no longer part of the action, so it needs one of its own.
    // Observers see the new items and the end of loading together.
    runInAction(() => {
      this.isLoading = false
      if (this.#kind === 'failed') this.error = 'offline'
      else if (this.#kind === 'empty') this.isEnded = true
      else {
        // Numbers go on where the list ends: the first page has 0 to 19, the second 20 to 39.
        // After 25 pages there are 500 and the list is ended.
        const start = this.items.length
        const page = Array.from({ length: 20 }, (_, i) => thing(start + i))
        this.items = [...this.items, ...page]
        this.isEnded = this.items.length >= 500
      }
    })
  }
}

function thing(i: number): Thing {
  // The same number gives the same thing each time. For 3, the hue is 120 and the ratio 0.8 + 1 /
  // 5 = 1; ratios run from 0.8 to 1.6.
  return { id: String(i), hue: (i * 40) % 360, ratio: 0.8 + ((i * 7) % 5) / 5 }
}

const kinds = ['card', 'rows', 'grid', 'masonry', 'band', 'empty', 'failed'] as const
type Kind = (typeof kinds)[number]

export function PagedLists() {
  const [kind, setKind] = useState<Kind>('card')
  return (
    <>
      <div className={styles.padded}>
        <div className={styles.wrap}>
          {kinds.map((name) => (
            <Chip key={name} selected={name === kind} onClick={() => setKind(name)}>
              {name}
            </Chip>
          ))}
        </div>
      </div>
      <div className={kind === 'band' ? undefined : styles.beside}>
        <ThingList key={kind} kind={kind} />
      </div>
    </>
  )
}

function ThingList({ kind }: { kind: Kind }) {
  const words = sample()
  // Made once per mount, so the loaded items survive a new render. A changed `kind` alone wouldn't
  // reach it; the key in `PagedLists` sees to that.
  const [list] = useState(() => new Things(kind))
  const empty = <Empty title={words.short} text={words.text} />
  if (kind === 'grid' || kind === 'masonry' || kind === 'band')
    return (
      <PagedItems list={list} layout={kind} empty={empty} placeholder={<Skeleton ratio={1.4} radius={12} />}>
        {({ id, hue, ratio }) => (
          <>
            <Picture
              src={picture(hue)}
              alt=""
              ratio={kind === 'masonry' ? ratio : 1.2}
              className={styles.frame}
            />
            <p className={styles.name}>
              {id}. {words.product}
            </p>
            <Price price={words.price} />
          </>
        )}
      </PagedItems>
    )
  // "empty" and "failed" end up here as well, in the layout "card".
  return (
    <PagedItems list={list} layout={kind === 'rows' ? 'rows' : 'card'} empty={empty}>
      {({ id, hue }) => (
        <ListRow
          start={<Avatar src={picture(hue)} name="" />}
          title={`${id}. ${words.product}`}
          subtitle={words.text}
          end={<b>{words.price}</b>}
        />
      )}
    </PagedItems>
  )
}
