/*
 * Shows list rows with their various starts and ends, nested, swiped away and summed up in a bill,
 * and one list that grows. `LoadMore` calls `more`, which adds a page after a delay, and is told
 * by `ended` when there are no more pages.
 */
import { useState } from 'react'
import { Avatar } from '../Avatar'
import { Bill } from '../Bill'
import { ConfiguredIcon } from '../ConfiguredIcon'
import { CountryFlag } from '../CountryFlag'
import { Switch } from '../form/Switch'
import { ListCard, ListRow } from '../list/ListRow'
import { LoadMore } from '../list/LoadMore'
import { SwipeAway } from '../list/SwipeAway'
import { ChildList, Parent, TreeView } from '../list/TreeView'
import { Tag } from '../Tag'
import styles from './dev.module.css'
import { picture, sample } from './words'

/**
 * For rows that should take a tap without doing anything. `SwipeAway` gets it as well, so nothing
 * here takes its row out of the list.
 */
const none = () => {}

export function Lists() {
  const words = sample()
  const [on, setOn] = useState(false)
  // A page is 4 rows, so the list starts with 4. `ended` becomes true once `pages` is 4: three
  // loads, and 16 rows.
  const [pages, setPages] = useState(1)
  const [loading, setLoading] = useState(false)
  // `pages` is the count of the render that made this function, so two calls from the same render
  // add one page, not two. The new page and the end of loading are set in the same callback, and
  // React shows both at once.
  const more = () => {
    setLoading(true)
    setTimeout(() => {
      setPages(pages + 1)
      setLoading(false)
    }, 900)
  }
  // The growing list can use the index as its key because rows are only added at its end. Its
  // avatars are 40 degrees of hue apart, so their colours repeat after nine rows: row 9 gets 360,
  // which looks like 0.
  return (
    <div className={styles.padded}>
      <ListCard>
        <ListRow
          start={<Avatar src={undefined} name="Amira" size={52} />}
          title="Amira Haddad"
          subtitle="amira@example.com"
          onClick={none}
        />
      </ListCard>
      <ListCard title={words.short}>
        <ListRow icon="heart" title={words.short} value="12" onClick={none} />
        <ListRow
          start={<ConfiguredIcon icon="assets/icons/tabs/icon-list.png" />}
          title={words.short}
          end={<ConfiguredIcon icon="shopping_cart" />}
        />
        <ListRow
          icon="bell"
          title={words.long}
          end={<Switch checked={on} onChange={setOn} aria-label="On" />}
        />
        <ListRow icon="globe" title={words.short} value={words.long} onClick={none} />
        <ListRow icon="check_circle" title={words.short} selected onClick={none} />
        <ListRow icon="truck" title={words.short} end={<Tag tone="success">{words.short}</Tag>} />
      </ListCard>
      <ListCard title={words.long}>
        <TreeView>
          <Parent
            parent={<ListRow icon="folder" title={words.short} />}
            childList={
              <ChildList>
                <Parent parent={<ListRow title={words.long} />} />
                <Parent parent={<ListRow title={words.short} />} />
              </ChildList>
            }
          />
        </TreeView>
      </ListCard>
      <ListCard title={words.short}>
        {Array.from({ length: pages * 4 }, (_, i) => (
          <ListRow
            key={i}
            start={<Avatar src={picture(i * 40)} name="" />}
            title={words.product}
            subtitle={words.text}
            end={<b>{words.price}</b>}
          />
        ))}
      </ListCard>
      <ListCard>
        <SwipeAway onRemove={none}>
          <ListRow start={<CountryFlag code="AE" />} title={words.short} value={words.price} />
        </SwipeAway>
      </ListCard>
      <Bill
        rows={[
          { label: words.short, amount: words.regular },
          { label: words.long, note: words.text, amount: undefined },
        ]}
        total={{ label: words.short, amount: words.price }}
      />
      <LoadMore loading={loading} ended={pages > 3} onMore={more} />
    </div>
  )
}
