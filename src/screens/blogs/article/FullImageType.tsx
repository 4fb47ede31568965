import { SharedPicture } from '@/routes'
import { AppBar } from '@/kit/page/AppBar'
import { Page } from '@/kit/page/Page'
import { Picture } from '@/kit/Picture'
import type { ArticleProps } from './Article'
import styles from './article.module.css'
import { ArticleWords } from './ArticleWords'

/** The picture fills the screen. Once the words scroll over it, it blurs and darkens behind them. */
export function FullImageType({ post, picture }: ArticleProps) {
  return (
    <div className={styles.full}>
      <div className={styles.ground}>
        <SharedPicture name={picture}>
          <Picture src={post.imageFeature} alt="" height="100%" eager />
        </SharedPicture>
      </div>
      <div className={styles.veil} />
      <Page clear bar={<AppBar />}>
        <div className={styles.over}>
          <ArticleWords post={post} />
        </div>
      </Page>
    </div>
  )
}
