import { SharedPicture } from '@/routes'
import { Picture } from '@/kit/Picture'
import { PictureHaze } from '@/kit/PictureHaze'
import type { ArticleProps } from './Article'
import styles from './WholePicture.module.css'

/** The picture of a post with nothing cut off, in a place whose styles say its `--height` and `--ratio`. */
export function WholePicture({ post, picture }: ArticleProps) {
  return (
    <>
      <PictureHaze src={post.imageFeature} />
      <SharedPicture name={picture}>
        <Picture src={post.imageFeature} alt="" className={styles.picture} eager />
      </SharedPicture>
    </>
  )
}
