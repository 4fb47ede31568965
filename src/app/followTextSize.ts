import { platform } from '@/common/platform'
import { onReturn } from '@/common/tools/onReturn'

/** How large the phone's texts are while nobody has changed that, in pixels. */
const USUAL_SIZE = 17

/**
 * Letters are as large as the shopper has told an iPhone to make them, up to twice their size. Smaller ones than usual
 * would have it zoom into each field. Android does this by itself.
 */
export function followTextSize() {
  if (platform.kind !== 'ios') return
  const root = document.documentElement
  const follow = () => {
    const sample = document.createElement('i')
    sample.style.font = '-apple-system-body'
    document.body.append(sample)
    const scale = parseFloat(getComputedStyle(sample).fontSize) / USUAL_SIZE
    sample.remove()
    root.style.fontSize = `${Math.min(Math.max(scale, 1), 2) * 100}%`
  }
  follow()
  // Whoever comes back may have been in the phone's settings.
  onReturn(follow)
}
