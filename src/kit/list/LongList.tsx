import { observer } from 'mobx-react-lite'
import { useContext, useEffect, useRef, useState, type ReactNode } from 'react'
import { classes } from '../classes'
import { MadeAhead } from '../MadeAhead'
import styles from './LongList.module.css'
import { Masonry } from './Masonry'
import { NearItems } from './NearItems'
import { ScrollRow } from './ScrollRow'

export interface ListLayout {
  /**
   * `rows` below each other, or on a `card` with lines between them; a `grid`; `masonry`, for items of different
   * heights in columns; a `band` that scrolls sideways.
   */
  layout?: 'rows' | 'card' | 'grid' | 'masonry' | 'band'
  /** How wide an item of a band is, in pixels. A grid has as many columns of this width as fit. */
  itemWidth?: number
  /** The fewest columns of a grid, on narrow pages. */
  columns?: number
  /** The most that an item takes of the width of its band: with 0.38, a part of the third one is always visible. */
  itemShare?: number
  /** A band comes to rest on a whole item, at most one further for each swipe. */
  snap?: boolean
}

/** What a list knows an item by. */
type Listed = { readonly id: string } | { readonly key: string }

interface LongListProps<Item> extends ListLayout {
  items: readonly Item[]
  /** Follows the last item of a band. */
  end?: ReactNode
  children: (item: Item, index: number) => ReactNode
}

/** How many items are rendered at once with the page. They fill the first screen. */
const FIRST_ITEMS = 8
const FIRST_ITEMS_OF_BAND = 4

/**
 * A grid consists of parts with this many items. When an item is rendered, the browser then lays out its part again,
 * and not the whole list. Any number of columns up to six fills each part.
 */
const ITEMS_OF_PART = 60

/** A list of any length. Only the items near the visible part are rendered, so 500 products cost as much as 30. */
export function LongList<Item extends Listed>({
  items,
  layout = 'rows',
  itemWidth = 150,
  columns = 2,
  itemShare = 1,
  snap,
  end,
  children,
}: LongListProps<Item>) {
  const [near] = useState(() => new NearItems())
  const isBand = layout === 'band'
  const isMasonry = layout === 'masonry'
  const isGrid = layout === 'grid'
  const As = isBand || isMasonry || isGrid ? 'div' : 'ul'
  const isAhead = useContext(MadeAhead)
  const firstItems = isAhead ? 1 : isBand ? FIRST_ITEMS_OF_BAND : FIRST_ITEMS
  const places = items.map((item, i) => (
    <Place
      key={'key' in item ? item.key : item.id}
      as={isBand || isMasonry ? 'div' : 'li'}
      item={item}
      index={i}
      isFirst={i < firstItems}
      near={near}
      render={children}
    />
  ))
  const width = `min(${itemShare * 100}%, ${itemWidth}px)`
  return (
    <As
      data-list
      className={classes(styles.list, styles[layout])}
      style={{ '--item': width, '--columns': columns }}
    >
      {isBand ? (
        <ScrollRow snap={snap}>
          {places}
          {end}
        </ScrollRow>
      ) : isMasonry ? (
        <Masonry itemWidth={itemWidth}>{places}</Masonry>
      ) : isGrid ? (
        Array.from({ length: Math.ceil(places.length / ITEMS_OF_PART) }, (_, i) => (
          <ul key={i} className={styles.part}>
            {places.slice(i * ITEMS_OF_PART, (i + 1) * ITEMS_OF_PART)}
          </ul>
        ))
      ) : (
        places
      )}
    </As>
  )
}

interface PlaceProps<Item> {
  as: 'li' | 'div'
  item: Item
  index: number
  isFirst: boolean
  near: NearItems
  render: (item: Item, index: number) => ReactNode
}

/** The place of an item, empty while it is far from the visible part. It renders again only when its item changes. */
const Place = observer(function Place<Item>({
  as: As,
  item,
  index,
  isFirst,
  near,
  render,
}: PlaceProps<Item>) {
  const place = useRef<HTMLLIElement & HTMLDivElement>(null)
  const isAhead = useContext(MadeAhead)
  const [isRendered, setRendered] = useState(isFirst)
  useEffect(() => (place.current ? near.watch(place.current, setRendered) : undefined), [near])
  return (
    <As ref={place} className={isRendered ? undefined : styles.empty}>
      {isRendered && <MadeAhead value={isAhead || !isFirst}>{render(item, index)}</MadeAhead>}
    </As>
  )
}) as <Item>(props: PlaceProps<Item>) => ReactNode
