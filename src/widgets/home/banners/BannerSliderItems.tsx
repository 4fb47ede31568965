import { useMemo, useState, type ComponentProps } from 'react'
import { Carousel } from '@/kit/carousel/Carousel'
import { classes } from '@/kit/classes'
import { HeaderText } from '../header/HeaderText'
import { BannerBackdrop } from './BannerBackdrop'
import { BannerImageItem } from './BannerImageItem'
import styles from './BannerSliderItems.module.css'
import type { BannerSliderProps } from './readBanners'

const designs: Record<BannerSliderProps['design'], Partial<ComponentProps<typeof Carousel>>> = {
  pages: {},
  swiper: { centered: true, loop: true, className: styles.narrower, itemClass: styles.smallerAside },
  tinder: { centered: true, loop: true, className: styles.card, itemClass: styles.thrownAway },
  stack: { centered: true, loop: true, className: styles.card, itemClass: styles.stacked },
  custom: { centered: true, loop: true, className: styles.card, itemClass: styles.onWheel },
}

/** Banners of which one is shown, with a title above and a picture behind them if the shop wants that. */
export function BannerSliderItems({
  items,
  design,
  stay,
  speed,
  height,
  showNumber,
  backdrop,
  title,
  upHeight,
}: BannerSliderProps) {
  const [shown, setShown] = useState(0)
  const banners = useMemo(
    () =>
      items.map((banner, i) => (
        // oxlint-disable-next-line react/no-array-index-key -- a banner may come twice
        <BannerImageItem key={i} banner={banner} eager={i === 0} />
      )),
    [items],
  )
  const current = Math.min(shown, items.length - 1)
  return (
    <div className={styles.slider}>
      {backdrop && <BannerBackdrop src={items[current]!.background} isBlurred={backdrop === 'blurred'} />}
      {title && (
        <div className={backdrop === 'sharp' ? styles.overPicture : undefined}>
          <HeaderText {...title} />
        </div>
      )}
      <div
        className={styles.banners}
        style={{
          marginBlockStart: upHeight,
          '--height': height === undefined ? undefined : `${height * 100}vh`,
        }}
      >
        <Carousel {...designs[design]} onShow={setShown} autoPlay={stay} speed={speed}>
          {banners}
        </Carousel>
        {design === 'pages' &&
          (showNumber ? (
            <span className={styles.number} dir="ltr">
              {current + 1}/{items.length}
            </span>
          ) : (
            items.length > 1 && (
              <span className={styles.marks} data-drawn>
                {items.map((_, i) => (
                  // oxlint-disable-next-line react/no-array-index-key -- a mark is its place
                  <i key={i} className={classes(i === current && styles.current)} />
                ))}
              </span>
            )
          ))}
      </div>
    </div>
  )
}
