/*
 * Puts the product parts of the kit together: a row of cards to scroll, then a price with a
 * countdown, sizes, a quantity and texts that expand. The place of a card in the row decides which
 * variant it shows. The chosen size, quantity and heart are kept here only to show the controls at
 * work; no price depends on them.
 */
import { useState } from 'react'
import { Button } from '../Button'
import { CardName } from '../CardName'
import { Chip } from '../Chip'
import { Countdown } from '../Countdown'
import { ExpansionInfo } from '../ExpansionInfo'
import { QuantityStepper } from '../form/QuantityStepper'
import { HeaderView } from '../HeaderView'
import { HtmlContent } from '../html/HtmlContent'
import { IconButton } from '../IconButton'
import { ScrollRow } from '../list/ScrollRow'
import { Picture } from '../Picture'
import { Price } from '../Price'
import { Stars } from '../Stars'
import { Tag } from '../Tag'
import styles from './dev.module.css'
import { article, picture, sample } from './words'

export function Products() {
  const words = sample()
  // An index into `words.sizes`, not a name, so it fits each language: all of them list five
  // sizes. It starts at the second, "M" in English.
  const [size, setSize] = useState(1)
  const [count, setCount] = useState(1)
  // One flag for all four cards: a tap on one heart fills or empties every heart.
  const [loved, setLoved] = useState(false)
  // The first card has the sale tag and a regular price, the second sets `video`, and the fourth
  // asks for a file instead of a drawn picture. Ratings rise by a half, from 3.5 to 5. The
  // countdown gets 180,187,000 ms, which is 50 hours, 3 minutes and 7 seconds, so its hours go
  // past 24.
  return (
    <>
      <HeaderView headerText={words.long} onSeeAll={() => {}} />
      <ScrollRow snap className={styles.block}>
        {[190, 30, 330, 260].map((hue, i) => (
          <div key={hue} className={styles.product}>
            <div className={styles.frame}>
              <Picture src={i === 3 ? '/nothing.png' : picture(hue)} alt="" ratio={1.2} video={i === 1} />
              <IconButton
                icon="heart"
                label="Save"
                look="floating"
                size={18}
                filled={loved}
                className={styles.heart}
                onClick={() => setLoved(!loved)}
              />
              {i === 0 && (
                <Tag tone="sale" className={styles.sale}>
                  −28%
                </Tag>
              )}
            </div>
            <CardName name={words.product} onOpen={() => {}} />
            <Price price={words.price} regular={i === 0 ? words.regular : undefined} />
            <Stars rating={3.5 + i / 2} label="(128)" />
          </div>
        ))}
      </ScrollRow>
      <div className={styles.padded}>
        <h2>{words.product}</h2>
        <div className={styles.line}>
          <Price size="l" price={words.price} regular={words.regular} />
          <Countdown duration={50 * 3600_000 + 187_000} />
        </div>
        <div className={styles.wrap}>
          {words.sizes.map((name, i) => (
            <Chip key={name} selected={i === size} onClick={() => setSize(i)}>
              {name}
            </Chip>
          ))}
        </div>
        <div className={styles.line}>
          <QuantityStepper label="Quantity" value={count} onChange={setCount} max={5} />
          <Button wide icon="shopping_bag">
            {words.price}
          </Button>
        </div>
        <ExpansionInfo title={words.short} expand>
          <HtmlContent html={article(words)} />
        </ExpansionInfo>
        <ExpansionInfo title={words.long}>{words.text}</ExpansionInfo>
      </div>
    </>
  )
}
