import { lazy, Suspense } from 'react'
import { text } from '@/common/tools/read'
import type { LayoutEntry } from '@/models/LayoutConfig'
import styles from './Splash.module.css'

const players = {
  rive: lazy(() => import('./RiveSplash')),
  flare: lazy(() => import('./LottieSplash')),
}

/** The splash that the shop's configuration names. One of an unknown kind stays white. */
export function Splash({ entry }: { entry: LayoutEntry }) {
  const type = text(entry.type)
  const file = text(entry.data) ?? ''
  return <div className={styles.splash}>{viewOf(type, file)}</div>
}

function viewOf(type: string | undefined, file: string) {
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
      return (
        <Suspense>
          <Player file={file} />
        </Suspense>
      )
    }
    default:
      return null
  }
}
