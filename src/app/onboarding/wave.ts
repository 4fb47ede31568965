/** A page that comes in from the right, or mirrored from the left: its edge is a wave around the finger. */
interface Wave {
  width: number
  height: number
  /** Where the finger is, from the top. */
  y: number
  /** From 0, a small drop at the edge, to 1, the whole page. */
  progress: number
  isMirrored: boolean
}

/** The shape of the visible part, as an SVG path. */
export function wavePath({ width, height, y, progress, isMirrored }: Wave): string {
  const at = (x: number) => (isMirrored ? width - x : x)
  const flood = Math.max(0, (progress - 0.25) / 0.75) ** 1.6
  const edge = width - 14 - (width - 14) * flood
  // The drop swells with the finger, then its edges catch up with it.
  const swell =
    progress < 0.4 ? 44 + (width * 0.7 - 44) * (progress / 0.4) : width * 0.7 * ((1 - progress) / 0.6)
  const tip = edge - swell
  const half = 76 + height * 0.8 * progress
  return [
    `M${at(width)} 0H${at(edge)}V${y - half}`,
    `C${at(edge)} ${y - half * 0.5} ${at(tip)} ${y - half * 0.55} ${at(tip)} ${y}`,
    `C${at(tip)} ${y + half * 0.55} ${at(edge)} ${y + half * 0.5} ${at(edge)} ${y + half}`,
    `V${height}H${at(width)}Z`,
  ].join('')
}
