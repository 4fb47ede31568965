import { observer } from 'mobx-react-lite'
import { useLayoutEffect, useState } from 'react'
import { getVideoFrame } from '@/common/tools/getVideoFrame'
import { S } from '@/generated/S'
import { Picture } from '@/widgets/common/Picture'
import styles from './ProductGallery.module.css'

interface FeatureVideoPlayerProps {
  url: string
  poster: string | undefined
  /** The film stops when another page of the gallery takes its place. */
  isShown: boolean
}

export const FeatureVideoPlayer = observer(function FeatureVideoPlayer({
  url,
  poster,
  isShown,
}: FeatureVideoPlayerProps) {
  const [isPlaying, setPlaying] = useState(false)
  if (isPlaying && !isShown) setPlaying(false)
  // A covered page stays, and its film would go on to be heard.
  useLayoutEffect(() => () => setPlaying(false), [])

  const frame = getVideoFrame(url)
  if (!isPlaying) {
    return (
      <button type="button" className={styles.page} aria-label={S.video} onClick={() => setPlaying(true)}>
        <Picture src={poster} alt="" video height="100%" />
      </button>
    )
  }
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
