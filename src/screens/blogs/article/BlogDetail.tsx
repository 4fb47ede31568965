import { useRef } from 'react'
import { Page } from '@/kit/page/Page'
import { PictureBar } from '@/kit/page/PictureBar'
import type { ArticleLayoutProps } from './Article'
import styles from './article.module.css'
import { ArticleWords } from './ArticleWords'
import { ReturningPicture } from './ReturningPicture'
import { WholePicture } from './WholePicture'

/** A plain article: its words, and above them a picture if there is one. */
export function BlogDetail({ post, picture, ratio }: ArticleLayoutProps) {
  const edge = useRef<HTMLDivElement>(null)
  const heading = useRef<HTMLDivElement>(null)
  const { title, imageFeature } = post
  const words = (
    <div className={styles.below}>
      <ArticleWords post={post} heading={heading} />
    </div>
  )
  return (
    <Page bar={<PictureBar title={title} edge={edge} heading={heading} isBelow={!imageFeature} />}>
      {imageFeature ? (
        <ReturningPicture edge={edge} ratio={ratio} picture={<WholePicture post={post} picture={picture} />}>
          {words}
        </ReturningPicture>
      ) : (
        <>
          <div ref={edge} />
          {words}
        </>
      )}
    </Page>
  )
}
