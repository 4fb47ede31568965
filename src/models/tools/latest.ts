/**
 * Tells the wanted answer from an overtaken one.
 *
 *     const start = latest()
 *     const isWanted = start()
 *     const answer = await ask()
 *     if (isWanted()) show(answer)
 *
 * `isWanted` turns false as soon as `start` is called again.
 */
export function latest(): () => () => boolean {
  let newest = 0
  return () => {
    const mine = ++newest
    return () => mine === newest
  }
}
