import { ErrorBoundary } from '@/kit/loading/ErrorBoundary'
import { lazyView } from '@/kit/loading/lazyView'
import type { SplashProps } from './readSplash'
import styles from './Splash.module.css'

const players = {
  rive: lazyView(async () => (await import('./RiveSplash')).RiveSplash),
  flare: lazyView(async () => (await import('./LottieSplash')).LottieSplash),
}

/** The splash that the shop's configuration names. One of an unknown kind stays white. */
export function Splash({ type, data }: SplashProps) {
  return (
    <div className={styles.splash}>
      <ErrorBoundary fallback={null}>{viewOf(type, data)}</ErrorBoundary>
    </div>
  )
}

function viewOf(type: string, file: string) {
  switch (type) {
    case 'static':
      return <img className={styles.whole} src={file} alt="" />
    case 'animated':
      return <img className={styles.fading} src={file} alt="" />
    case 'zoomIn':
      return <img className={styles.zooming} src={file} alt="" />
    case 'rive':
    case 'flare': {
      const Player = players[type]
      return <Player file={file} />
    }
    default:
      return null
  }
}
