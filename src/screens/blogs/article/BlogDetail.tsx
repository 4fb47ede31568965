import { useRef } from 'react'
import { SharedPicture } from '@/routes'
import { Page } from '@/kit/page/Page'
import { PictureBar } from '@/kit/page/PictureBar'
import { Picture } from '@/kit/Picture'
import type { ArticleProps } from './Article'
import styles from './article.module.css'
import { ArticleWords } from './ArticleWords'
import { ReturningPicture } from './ReturningPicture'

/** A plain article: its words, and above them a picture if there is one. */
export function BlogDetail({ post, picture }: ArticleProps) {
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
        <ReturningPicture
          edge={edge}
          picture={
            <SharedPicture name={picture}>
              <Picture src={imageFeature} alt="" height="100%" eager />
            </SharedPicture>
          }
        >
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
