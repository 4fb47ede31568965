import type { Size } from '@/common/tools/screen'

/** From the middle of what it names, in pixels. */
const DISTANCE = 24
/** From the edge of the screen. */
const MARGIN = 8

/** Below the target, or above it where the screen ends; in the middle, as far as the label stays on the screen. */
export function tooltipPlace(
  target: Size & { left: number; top: number },
  label: Size,
  screen: Size,
): { left: number; top: number } {
  const middle = target.top + target.height / 2
  const fitsBelow = middle + DISTANCE + label.height <= screen.height - MARGIN
  const left = target.left + (target.width - label.width) / 2
  return {
    left: Math.max(MARGIN, Math.min(left, screen.width - label.width - MARGIN)),
    top: fitsBelow ? middle + DISTANCE : middle - DISTANCE - label.height,
  }
}
