import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import type { StartUp } from './StartUp'

/** Takes away the splash that stands in the document itself, above all pages, once there is something to show. */
export const DocumentSplash = observer(function DocumentSplash({ startUp }: { startUp: StartUp }) {
  const { isCovered } = startUp
  useEffect(() => {
    if (!isCovered) void leaveSplash()
  }, [isCovered])
  return null
})

async function leaveSplash() {
  const splash = document.getElementById('splash')
  splash?.classList.add('left')
  await Promise.allSettled(splash?.getAnimations().map((animation) => animation.finished) ?? [])
  splash?.remove()
}
