/*
 * Shows the same five cards in carousels with different settings. One plays by itself, one has its
 * position held here, one loops through the first three cards, and one is vertical. A tap on a
 * card or a chip sets `shown`, which the second carousel and the chips follow.
 */
import { useState } from 'react'
import { Carousel } from '../carousel/Carousel'
import { Chip } from '../Chip'
import { Picture } from '../Picture'
import styles from './dev.module.css'
import { picture, sample } from './words'

const hues = [190, 30, 330, 260, 90]

export function Carousels() {
  const words = sample()
  // Counts from 0, so the card and the chip labelled 2 are chosen at first.
  const [shown, setShown] = useState(1)
  const cards = hues.map((hue, i) => (
    <button key={hue} type="button" className={styles.card} onClick={() => setShown(i)}>
      <Picture src={picture(hue)} alt="" ratio={0.5} className={styles.frame} />
      {i + 1} {words.short}
    </button>
  ))
  return (
    <div className={styles.carousels}>
      <Carousel label={words.short} gap={12} inset={16} autoPlay={3000}>
        {cards}
      </Carousel>
      <Carousel
        label={words.short}
        className={styles.several}
        gap={12}
        inset={16}
        shown={shown}
        onShow={setShown}
      >
        {cards}
      </Carousel>
      <div className={styles.wrap}>
        {hues.map((hue, i) => (
          <Chip key={hue} selected={i === shown} onClick={() => setShown(i)}>
            {i + 1}
          </Chip>
        ))}
      </div>
      <Carousel label={words.short} className={styles.most} centered loop itemClass={styles.smallAside}>
        {cards.slice(0, 3)}
      </Carousel>
      <Carousel label={words.short} className={styles.tall} vertical sparing>
        {cards}
      </Carousel>
    </div>
  )
}
