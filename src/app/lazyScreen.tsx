import { lazy, type ComponentType } from 'react'

const loads: (() => Promise<unknown>)[] = []

/** A screen whose code comes when it is first asked for, or in a quiet moment before. */
export function lazyScreen<Props>(load: () => Promise<{ default: ComponentType<Props> }>) {
  loads.push(load)
  return lazy(load) as unknown as ComponentType<Props>
}

/** Fetches the code of all screens, one after the other, so that the first tap on each finds it there. */
export async function prefetchScreens() {
  for (const load of loads) await load().catch(() => undefined)
}
