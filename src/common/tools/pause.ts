/** Resolves after so many milliseconds; without a number as soon as everything else has had its turn. */
export function pause(time = 0): Promise<void> {
  return new Promise((resolve) => setTimeout(resolve, time))
}
