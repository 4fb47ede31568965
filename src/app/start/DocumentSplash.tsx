import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { afterFrame } from '@/common/tools/afterFrame'
import type { StartUp } from './StartUp'

/** Takes away the splash that stands in the document itself, above all pages, once there is something to show. */
export const DocumentSplash = observer(function DocumentSplash({ startUp }: { startUp: StartUp }) {
  const { isCovered } = startUp
  useEffect(() => {
    if (!isCovered) leaveSplash()
  }, [isCovered])
  return null
})

function leaveSplash() {
  const splash = document.getElementById('splash')
  splash?.classList.add('left')
  // Asked for its animations any sooner, the browser would lay out the whole page at once.
  afterFrame(async () => {
    await Promise.allSettled(splash?.getAnimations().map((animation) => animation.finished) ?? [])
    splash?.remove()
  })
}
