import { observer } from 'mobx-react-lite'
import { useEffect, useRef, useState, type ReactNode } from 'react'
import { classes } from './classes'
import styles from './LongList.module.css'
import { Masonry } from './Masonry'
import { NearItems } from './NearItems'
import { ScrollRow } from './ScrollRow'
import { MadeAhead } from './useNearby'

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
}

interface LongListProps<Item> extends ListLayout {
  items: readonly Item[]
  /** Follows the last item of a band. */
  end?: ReactNode
  children: (item: Item) => ReactNode
}

/** How many items are rendered at once with the page. They fill the first screen. */
const FIRST_ITEMS = 8

/** A list of any length. Only the items near the visible part are rendered, so 500 products cost as much as 30. */
export function LongList<Item extends { id: string }>({
  items,
  layout = 'rows',
  itemWidth = 150,
  columns = 2,
  end,
  children,
}: LongListProps<Item>) {
  const [near] = useState(() => new NearItems())
  const isBand = layout === 'band'
  const isMasonry = layout === 'masonry'
  const As = isBand || isMasonry ? 'div' : 'ul'
  const places = items.map((item, i) => (
    <Place
      key={item.id}
      as={As === 'ul' ? 'li' : 'div'}
      item={item}
      isFirst={i < FIRST_ITEMS}
      near={near}
      render={children}
    />
  ))
  return (
    <As
      data-list
      className={classes(styles.list, styles[layout])}
      style={{ '--item': `${itemWidth}px`, '--columns': columns }}
    >
      {isBand ? (
        <ScrollRow>
          {places}
          {end}
        </ScrollRow>
      ) : isMasonry ? (
        <Masonry itemWidth={itemWidth}>{places}</Masonry>
      ) : (
        places
      )}
    </As>
  )
}

interface PlaceProps<Item> {
  as: 'li' | 'div'
  item: Item
  isFirst: boolean
  near: NearItems
  render: (item: Item) => ReactNode
}

/** The place of an item, empty while it is far from the visible part. It renders again only when its item changes. */
const Place = observer(function Place<Item>({ as: As, item, isFirst, near, render }: PlaceProps<Item>) {
  const place = useRef<HTMLLIElement & HTMLDivElement>(null)
  const [isRendered, setRendered] = useState(isFirst)
  useEffect(() => (place.current ? near.watch(place.current, setRendered) : undefined), [near])
  return (
    <As ref={place} className={isRendered ? undefined : styles.empty}>
      {isRendered && <MadeAhead value={!isFirst}>{render(item)}</MadeAhead>}
    </As>
  )
}) as <Item>(props: PlaceProps<Item>) => ReactNode
