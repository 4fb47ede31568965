import { useRef } from 'react'
import { SlidingSheet } from '@/kit/overlays/SlidingSheet'
import { Page } from '@/kit/page/Page'
import { PictureBar } from '@/kit/page/PictureBar'
import type { ArticleLayoutProps } from './Article'
import styles from './article.module.css'
import { ArticleWords } from './ArticleWords'
import { WholePicture } from './WholePicture'

/** The picture stays in the upper part of the screen, and the words slide over it. At first they leave all of it free. */
export function HalfImageType({ post, picture, ratio }: ArticleLayoutProps) {
  const edge = useRef<HTMLDivElement>(null)
  const heading = useRef<HTMLDivElement>(null)
  const height = `clamp(25cqh, ${ratio * 100}cqw, 60cqh)`
  return (
    <Page ownScroller bar={<PictureBar title={post.title} edge={edge} heading={heading} />}>
      <SlidingSheet
        behind={
          <div className={styles.half} style={{ '--height': height, '--ratio': ratio }}>
            <WholePicture post={post} picture={picture} />
          </div>
        }
        rests={[`calc(100cqh - ${height})`, 0.9]}
        className={styles.sheet}
      >
        <div ref={edge} />
        <ArticleWords post={post} heading={heading} />
      </SlidingSheet>
    </Page>
  )
}
