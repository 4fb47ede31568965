/** One line of the table. */
export interface Measure {
  what: string
  value: number
  unit: 'ms' | 'KB' | 'MB' | 'frames'
  /** The most that the value may be. */
  goal?: number
}

export function median(values: readonly number[]): number {
  return values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)] ?? Number.NaN
}

/** Calls it one time after the other; side by side they would slow each other down. */
export async function repeat<T>(times: number, run: () => Promise<T>): Promise<T[]> {
  const results: T[] = []
  while (results.length < times) results.push(await run())
  return results
}
