import { observer } from 'mobx-react-lite'
import { getVideoFrame } from '@/common/tools/getVideoFrame'
import { S } from '@/messages/S'
import { Picture } from '@/kit/Picture'
import styles from './ProductGallery.module.css'

interface FeatureVideoPlayerProps {
  url: string
  poster: string | undefined
  isPlaying: boolean
  onPlay: () => void
}

/** The product's video. A picture stands in its place until the shopper plays it. */
export const FeatureVideoPlayer = observer(function FeatureVideoPlayer({
  url,
  poster,
  isPlaying,
  onPlay,
}: FeatureVideoPlayerProps) {
  if (!isPlaying) {
    return (
      <button type="button" className={styles.page} aria-label={S.video} onClick={onPlay}>
        <Picture src={poster} alt="" video height="100%" />
      </button>
    )
  }
  const frame = getVideoFrame(url)
  return (
    <div className={styles.film}>
      {frame ? (
        <iframe
          src={`${frame}?autoplay=1&playsinline=1`}
          title={S.video}
          sandbox="allow-scripts allow-same-origin allow-presentation"
          allow="autoplay; fullscreen; picture-in-picture; encrypted-media"
          referrerPolicy="strict-origin-when-cross-origin"
        />
      ) : (
        // oxlint-disable-next-line jsx-a11y/media-has-caption -- shops send none
        <video src={url} poster={poster} controls autoPlay loop playsInline />
      )}
    </div>
  )
})
