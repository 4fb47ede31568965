import { observer } from 'mobx-react-lite'
import { useId } from 'react'
import { getVideoLink } from '@/common/tools/getVideoLink'
import type { kSize } from '@/common/tools/imageAddress'
import { Blog } from '@/entities/Blog'
import type { BlogNews } from '@/entities/BlogNews'
import { SharedPicture } from '@/routes'
import { CardName } from '@/kit/CardName'
import { classes } from '@/kit/classes'
import { Picture } from '@/kit/Picture'
import { Skeleton } from '@/kit/Skeleton'
import styles from './PostCard.module.css'
import { postDate } from './postDate'

/**
 * `wide`: a large picture with the words centred below it. `card`: the same, smaller and without the excerpt. `row`: the
 * picture beside the words. `small`: a row without the excerpt.
 */
export type PostLook = 'wide' | 'card' | 'row' | 'small'

interface PostCardProps {
  post: Blog | BlogNews
  look: PostLook
  /** Gets the name of the picture that moves to the new page. */
  onOpen: (picture: string) => void
  /** Puts the picture of a row behind the words. */
  pictureLast?: boolean | undefined
  /** Of the picture, in pixels. */
  radius?: number | undefined
}

/** A post of the blog in a list. A tap anywhere opens it. */
export const PostCard = observer(function PostCard({
  post,
  look,
  onOpen,
  pictureLast,
  radius,
}: PostCardProps) {
  const flight = useId()
  const author = post instanceof Blog && post.author
  const hasVideo = getVideoLink(post.content) !== undefined
  const excerpt = (look === 'wide' || look === 'row') && post.excerpt
  return (
    <article className={classes(styles.post, styles[look], pictureLast && styles.pictureLast)}>
      {(post.imageFeature || hasVideo) && (
        <div className={styles.picture} style={{ borderRadius: radius }}>
          <SharedPicture name={flight}>
            <Picture src={post.imageFeature} alt="" {...pictures[look]} video={hasVideo} />
          </SharedPicture>
        </div>
      )}
      <div className={styles.texts}>
        <CardName name={post.title} onOpen={() => onOpen(flight)} className={styles.title} />
        <p className={styles.date}>
          {postDate(post)}
          {look === 'wide' && author && <b className={styles.author}>{author}</b>}
        </p>
        {excerpt && (
          <p dir="auto" className={styles.excerpt}>
            {excerpt}
          </p>
        )}
      </div>
    </article>
  )
})

const pictures: Readonly<Record<PostLook, { ratio: number; size: kSize }>> = {
  wide: { ratio: 0.5, size: 'large' },
  card: { ratio: 0.625, size: 'medium' },
  row: { ratio: 1, size: 'medium' },
  small: { ratio: 1, size: 'small' },
}

/** Holds the place of a post, in the same size. */
export function PostCardSkeleton({ look, pictureLast }: Pick<PostCardProps, 'look' | 'pictureLast'>) {
  return (
    <div className={classes(styles.post, styles[look], pictureLast && styles.pictureLast)}>
      <div className={styles.picture}>
        <Skeleton ratio={pictures[look].ratio} />
      </div>
      <div className={styles.texts}>
        <Skeleton width="80%" height={20} />
        <Skeleton width="40%" height={14} />
        {(look === 'row' || look === 'wide') && <Skeleton lines={2} />}
      </div>
    </div>
  )
}
