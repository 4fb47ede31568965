import { useRef } from 'react'
import { SharedPicture } from '@/routes'
import { AppBar } from '@/kit/AppBar'
import { Page } from '@/kit/Page'
import { Picture } from '@/kit/Picture'
import type { ArticleProps } from './Article'
import styles from './article.module.css'
import { ArticleWords } from './ArticleWords'

/** The picture fills the screen. Once the words scroll over it, it blurs and darkens behind them. */
export function FullImageType({ post, picture }: ArticleProps) {
  const heading = useRef<HTMLHeadingElement>(null)
  return (
    <div className={styles.full}>
      <div className={styles.ground}>
        <SharedPicture name={picture}>
          <Picture src={post.imageFeature} alt="" height="100%" eager />
        </SharedPicture>
      </div>
      <div className={styles.veil} />
      <Page clear bar={<AppBar title={post.title} middle={null} />}>
        <div className={styles.over}>
          <ArticleWords post={post} heading={heading} />
        </div>
      </Page>
    </div>
  )
}
