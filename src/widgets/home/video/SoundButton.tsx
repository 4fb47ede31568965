import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { S } from '@/messages/S'
import { IconButton } from '@/kit/IconButton'

interface SoundButtonProps {
  player: HTMLVideoElement
  className?: string | undefined
}

export const SoundButton = observer(function SoundButton({ player, className }: SoundButtonProps) {
  const [isMuted, setMuted] = useState(player.muted)
  return (
    <IconButton
      icon={isMuted ? 'volume_x' : 'volume_2'}
      label={isMuted ? S.turnSoundOn : S.turnSoundOff}
      size={20}
      className={className}
      onClick={() => {
        player.muted = !isMuted
        setMuted(!isMuted)
      }}
    />
  )
})
