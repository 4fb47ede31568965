import { observer } from 'mobx-react-lite'
import { getVideoFrame } from '@/common/tools/getVideoFrame'
import { S } from '@/messages/S'
import { Picture } from '@/kit/Picture'

interface FeatureVideoPlayerProps {
  url: string
  poster: string | undefined
  className?: string | undefined
  isPlaying: boolean
  onPlay: () => void
}

/** A video, or the page of a video host that plays it. A picture stands in its place until the shopper plays it. */
export const FeatureVideoPlayer = observer(function FeatureVideoPlayer({
  url,
  poster,
  className,
  isPlaying,
  onPlay,
}: FeatureVideoPlayerProps) {
  if (!isPlaying) {
    return (
      <button type="button" className={className} aria-label={S.video} onClick={onPlay}>
        <Picture src={poster} alt="" video height="100%" />
      </button>
    )
  }
  const frame = getVideoFrame(url)
  return (
    <div className={className}>
      {frame ? (
        <iframe
          src={`${frame}${frame.includes('?') ? '&' : '?'}autoplay=1&playsinline=1`}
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
