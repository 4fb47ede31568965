import { timingSafeEqual } from 'node:crypto'

/** Takes as long for a nearly right one as for any other: nobody can find out a secret letter by letter. */
export function isSameSecret(one: string, other: string): boolean {
  const [a, b] = [Buffer.from(one), Buffer.from(other)]
  return a.length === b.length && timingSafeEqual(a, b)
}
