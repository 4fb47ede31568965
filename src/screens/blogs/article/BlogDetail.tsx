import { useRef } from 'react'
import { SharedPicture } from '@/routes'
import { Page } from '@/kit/Page'
import { Picture } from '@/kit/Picture'
import { PictureBar } from '@/kit/PictureBar'
import type { ArticleProps } from './Article'
import styles from './article.module.css'
import { ArticleWords } from './ArticleWords'

/** A plain article: a picture, if there is one, that scrolls away below the bar. */
export function BlogDetail({ post, picture }: ArticleProps) {
  const edge = useRef<HTMLDivElement>(null)
  const heading = useRef<HTMLHeadingElement>(null)
  const { title, imageFeature } = post
  return (
    <Page bar={<PictureBar title={title} edge={edge} heading={heading} isBelow={!imageFeature} />}>
      {imageFeature && (
        <SharedPicture name={picture}>
          <Picture src={imageFeature} alt="" eager className={styles.top} />
        </SharedPicture>
      )}
      <div ref={edge} />
      <div className={styles.below}>
        <ArticleWords post={post} heading={heading} />
      </div>
    </Page>
  )
}
