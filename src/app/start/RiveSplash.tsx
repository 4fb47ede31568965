import { Fit, Layout, Rive, RuntimeLoader } from '@rive-app/canvas-lite'
import runtime from '@rive-app/canvas-lite/rive.wasm?url'
import { useEffect, useRef } from 'react'
import styles from './Splash.module.css'

// The app's own copy; the player would fetch it from elsewhere.
RuntimeLoader.setWasmUrl(runtime)
RuntimeLoader.setWasmFallbackUrl(null)

export function RiveSplash({ file }: { file: string }) {
  const canvas = useRef<HTMLCanvasElement>(null)
  useEffect(() => {
    if (!canvas.current) return
    const player = new Rive({
      canvas: canvas.current,
      src: file,
      animations: 'vendelo',
      autoplay: true,
      layout: new Layout({ fit: Fit.Contain }),
      onLoad: () => player.resizeDrawingSurfaceToCanvas(),
    })
    return () => player.cleanup()
  }, [file])
  return <canvas ref={canvas} className={styles.whole} />
}
