import { useMemo, useRef, useState } from 'react'
import { getVideoLink } from '@/common/tools/getVideoLink'
import { Blog } from '@/entities/Blog'
import { SharedPicture } from '@/routes'
import { classes } from '@/kit/classes'
import { Page } from '@/kit/page/Page'
import { usePageShown } from '@/kit/page/PageShown'
import { PictureBar } from '@/kit/page/PictureBar'
import { FeatureVideoPlayer } from '@/widgets/FeatureVideoPlayer'
import type { ArticleLayoutProps } from './Article'
import styles from './article.module.css'
import { ArticleWords, Byline } from './ArticleWords'
import { WholePicture } from './WholePicture'
import { withoutVideo } from './withoutVideo'

/**
 * A picture over the words, or the post's video. Who wrote it stands on a card at the foot, which goes as soon as the
 * shopper reads on.
 */
export function OneQuarterImageType({ post, picture, ratio }: ArticleLayoutProps) {
  const edge = useRef<HTMLDivElement>(null)
  const heading = useRef<HTMLDivElement>(null)
  const { video, html } = useMemo(() => {
    const link = getVideoLink(post.content)
    return { video: link, html: link ? withoutVideo(post.content, link) : post.content }
  }, [post])
  // A date alone stands below the title, as in the other layouts.
  const hasAuthor = post instanceof Blog && post.author !== ''
  const isShown = usePageShown()
  const [isPlaying, setPlaying] = useState(false)
  // The video stops when the shopper goes on.
  if (isPlaying && !isShown) setPlaying(false)
  return (
    <div className={styles.quarter}>
      <Page bar={<PictureBar title={post.title} edge={edge} heading={heading} />}>
        <div className={classes(styles.head, video && styles.screen)} style={{ '--ratio': ratio }}>
          {video ? (
            <SharedPicture name={picture}>
              <FeatureVideoPlayer
                url={video}
                poster={post.imageFeature}
                className={styles.film}
                isPlaying={isPlaying}
                onPlay={() => setPlaying(true)}
              />
            </SharedPicture>
          ) : (
            <WholePicture post={post} picture={picture} />
          )}
        </div>
        <div ref={edge} />
        <div className={styles.below}>
          <ArticleWords post={post} heading={heading} html={html} noByline={hasAuthor} />
        </div>
      </Page>
      {hasAuthor && <Byline post={post} className={styles.card} />}
    </div>
  )
}
