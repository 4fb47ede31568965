import type { CSSProperties } from 'react'
import { entryView } from '@/kit/entryView'
import { Page } from '@/kit/page/Page'
import { Picture } from '@/kit/Picture'
import { readableOn } from '@/kit/theme'
import { readStaticPage, type StaticPageProps } from './readStaticPage'
import styles from './StaticPage.module.css'

/** A page that the layout document describes: a banner with a title on it, and a few words. */
function StaticPage({ background, banner, subHeader, description }: StaticPageProps) {
  return (
    <Page ownScroller>
      <div className={styles.area}>
        <div className={styles.tint} style={{ background }} />
        <div className={styles.scroller} data-scroller tabIndex={-1}>
          {banner && <Banner {...banner} />}
          <div className={styles.words}>
            {subHeader && (
              <h2 dir="auto" className={styles.subHeader}>
                {subHeader}
              </h2>
            )}
            {description && <p dir="auto">{description}</p>}
          </div>
        </div>
      </div>
    </Page>
  )
}

function Banner({ height, image, header }: NonNullable<StaticPageProps['banner']>) {
  return (
    <div className={styles.banner} style={{ height: ofPage(height, 'cqh') }}>
      {image && (
        <div
          className={styles.part}
          style={{
            ...placeOf(image.align),
            width: ofPage(image.width, 'cqw'),
            height: ofPage(image.height, 'cqh'),
          }}
        >
          <Picture src={image.url} alt="" height="100%" eager />
        </div>
      )}
      {header && (
        <div className={styles.part} style={placeOf(header.align)}>
          <h1
            dir="auto"
            className={styles.title}
            style={{
              padding: `${header.padding.vertical}px ${header.padding.horizontal}px`,
              background: header.background,
              color: readableOn(header.background, header.color),
            }}
          >
            {header.text}
          </h1>
          {header.subHeader && <p dir="auto">{header.subHeader}</p>}
        </div>
      )}
    </div>
  )
}

const ofPage = (part: number, unit: 'cqw' | 'cqh') => `${part * 100}${unit}`

/** Aligns a part with its block: start to start, middle to middle, end to end. */
function placeOf({ x, y }: { x: number; y: number }): CSSProperties {
  const [left, top] = [(x + 1) * 50, (y + 1) * 50]
  return { left: `${left}%`, top: `${top}%`, translate: `${-left}% ${-top}%` }
}

export default entryView(readStaticPage, StaticPage)
