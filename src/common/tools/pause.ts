/** Resolves after so many milliseconds; without a number as soon as everything else has had its turn. */
export function pause(time = 0): Promise<void> {
  return new Promise((resolve) => setTimeout(resolve, time))
}

/** Before another try: resolves after so many milliseconds, or as soon as a lost connection is back. */
export async function pauseOrOnline(time: number): Promise<void> {
  const online = new Promise((resolve) => addEventListener('online', resolve, { once: true }))
  await Promise.race([pause(time), online])
}
