/** Hours (past 24 too), minutes and seconds of a time in milliseconds; nothing when it is over. */
export function countdownParts(time: number): [hours: number, minutes: number, seconds: number] | undefined {
  if (time < 1) return undefined
  const seconds = Math.floor(time / 1000)
  return [Math.floor(seconds / 3600), Math.floor(seconds / 60) % 60, seconds % 60]
}
