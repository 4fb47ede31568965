import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { S } from '@/messages/S'
import { Slider } from '@/kit/form/Slider'
import { IconButton } from '@/kit/IconButton'
import { playTime } from './playTime'
import { SoundButton } from './SoundButton'
import styles from './VideoController.module.css'

interface VideoControllerProps {
  player: HTMLVideoElement
  isPlaying: boolean
  onToggle: () => void
}

/** The bar at the lower edge of a film: where it is, and all that can be done with it. */
export const VideoController = observer(function VideoController({
  player,
  isPlaying,
  onToggle,
}: VideoControllerProps) {
  const [{ position, duration }, setTimes] = useState({ position: 0, duration: 0 })
  useEffect(() => {
    const follow = () => setTimes({ position: player.currentTime, duration: player.duration || 0 })
    follow()
    const events = ['timeupdate', 'durationchange', 'seeking']
    for (const event of events) player.addEventListener(event, follow)
    return () => {
      for (const event of events) player.removeEventListener(event, follow)
    }
  }, [player])

  // A film that is sent live has no end.
  const isKnown = duration > 0 && Number.isFinite(duration)
  const seek = (time: number) => void (player.currentTime = time)
  return (
    // As on all players, time runs from left to right in every language.
    <div className={styles.bar} dir="ltr">
      <IconButton
        icon={isPlaying ? 'pause' : 'play'}
        label={isPlaying ? S.pauseVideo : S.playVideo}
        size={20}
        filled
        onClick={onToggle}
      />
      <div className={styles.slider}>
        {isKnown && (
          <Slider
            isTime
            value={position}
            max={duration}
            step={duration / 100}
            labels={[S.positionInVideo]}
            valueText={playTime}
            onChange={seek}
          />
        )}
      </div>
      <span className={styles.time}>{isKnown && `${playTime(position)} / ${playTime(duration)}`}</span>
      <IconButton icon="rotate_ccw" label={S.playFromStart} size={18} onClick={() => seek(0)} />
      <SoundButton player={player} />
    </div>
  )
})
