import { observer } from 'mobx-react-lite'
import { useContext, useEffect, useRef, useState } from 'react'
import { prefersStillness } from '@/common/tools/screen'
import { S } from '@/messages/S'
import { Icon } from '@/kit/Icon'
import { useOnline } from '@/kit/loading/useOnline'
import { NearestPageShown } from '@/kit/page/PageShown'
import { watchSeen } from '@/kit/watchSeen'
import styles from './PlayerVideo.module.css'
import type { VideoProps } from './readVideo'
import { SoundButton } from './SoundButton'
import { VideoController } from './VideoController'

/** A film of the shop. It rests while it is off the screen, and takes no space when it can't be loaded. */
export const PlayerVideo = observer(function PlayerVideo({ url, autoPlay, showControl }: VideoProps) {
  const [player, setPlayer] = useState<HTMLVideoElement | null>(null)
  const page = useContext(NearestPageShown)
  const [isPlaying, setPlaying] = useState(false)
  const [isBroken, setBroken] = useState(false)
  useOnline(() => setBroken(false))

  const resumes = useRef(autoPlay)
  useEffect(() => {
    if (!player) return
    // An iPhone shows the first picture only of a film that starts a little later.
    player.src = `${url}#t=0.001`
    resumes.current = autoPlay && !prefersStillness()
    const unwatch = watchSeen(player, page, (isSeen) => {
      if (isSeen && resumes.current) play(player)
      if (isSeen || player.paused) return
      resumes.current = autoPlay
      player.pause()
    })
    return () => {
      unwatch()
      // Else the browser would keep what it has loaded.
      player.removeAttribute('src')
      player.load()
    }
  }, [player, page, url, autoPlay])

  if (isBroken) return null
  const toggle = () => {
    if (!player) return
    resumes.current = autoPlay && player.paused
    if (player.paused) play(player)
    else player.pause()
  }
  return (
    <div className={styles.film}>
      {/* oxlint-disable-next-line jsx-a11y/media-has-caption -- shops send none */}
      <video
        ref={setPlayer}
        muted={autoPlay}
        loop
        playsInline
        preload="metadata"
        onPlay={() => setPlaying(true)}
        onPause={() => setPlaying(false)}
        onError={({ currentTarget }) => currentTarget.hasAttribute('src') && setBroken(true)}
      />
      <button
        type="button"
        className={styles.surface}
        aria-label={isPlaying ? S.pauseVideo : S.playVideo}
        onClick={toggle}
      >
        {!isPlaying && (
          <span className={styles.play}>
            <Icon name="play" size={28} filled />
          </span>
        )}
      </button>
      {player && showControl && <VideoController player={player} isPlaying={isPlaying} onToggle={toggle} />}
      {player && autoPlay && !showControl && <SoundButton player={player} className={styles.sound} />}
    </div>
  )
})

/** Browsers may refuse to play with sound before the shopper has touched the page. */
function play(player: HTMLVideoElement) {
  player.play().catch(() => {})
}
