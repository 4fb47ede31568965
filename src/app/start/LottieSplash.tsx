import lottie from 'lottie-web/build/player/lottie_light'
import { useEffect, useRef } from 'react'
import styles from './Splash.module.css'

/** A vector animation, or a still picture where the file is one. */
export function LottieSplash({ file }: { file: string }) {
  const place = useRef<HTMLDivElement>(null)
  const isAnimation = file.endsWith('.json')
  useEffect(() => {
    if (!place.current || !isAnimation) return
    const player = lottie.loadAnimation({ container: place.current, path: file, loop: false })
    return () => player.destroy()
  }, [file, isAnimation])
  return isAnimation ? (
    <div ref={place} className={styles.whole} />
  ) : (
    <img className={styles.whole} src={file} alt="" />
  )
}
