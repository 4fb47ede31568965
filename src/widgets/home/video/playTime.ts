/** A time in a film, as players write it: 1:05, or 1:15:00 from an hour on. */
export function playTime(time: number): string {
  const seconds = Math.floor(time)
  const parts = [Math.floor(seconds / 60) % 60, seconds % 60]
  const hours = Math.floor(seconds / 3600)
  if (hours > 0) parts.unshift(hours)
  return parts.map((part, i) => (i === 0 ? String(part) : String(part).padStart(2, '0'))).join(':')
}
