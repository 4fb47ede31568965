import { useRef } from 'react'
import { SharedPicture } from '@/routes'
import { SlidingSheet } from '@/kit/overlays/SlidingSheet'
import { Page } from '@/kit/page/Page'
import { PictureBar } from '@/kit/page/PictureBar'
import { Picture } from '@/kit/Picture'
import type { ArticleProps } from './Article'
import styles from './article.module.css'
import { ArticleWords } from './ArticleWords'

/** The picture stays in the upper part of the screen, and the words slide over it. */
export function HalfImageType({ post, picture }: ArticleProps) {
  const edge = useRef<HTMLDivElement>(null)
  const heading = useRef<HTMLDivElement>(null)
  return (
    <Page ownScroller bar={<PictureBar title={post.title} edge={edge} heading={heading} />}>
      <SlidingSheet
        behind={
          <div className={styles.half}>
            <SharedPicture name={picture}>
              <Picture src={post.imageFeature} alt="" height="100%" eager />
            </SharedPicture>
          </div>
        }
        rests={[0.52, 0.9]}
        className={styles.sheet}
      >
        <div ref={edge} />
        <ArticleWords post={post} heading={heading} />
      </SlidingSheet>
    </Page>
  )
}
