import type { ComponentType } from 'react'
import { lazyView } from '@/kit/lazyView'
import { idle } from '@/common/tools/idle'
import { LoadingPage } from './LoadingPage'

const screens: { fetch: () => Promise<unknown> }[] = []

/** A lazy screen: its code is loaded when it first shows, or prefetched before while the app is idle. */
export function lazyScreen<Props extends object>(load: () => Promise<{ default: ComponentType<Props> }>) {
  const screen = lazyView(async () => (await load()).default, LoadingPage)
  screens.push(screen)
  return screen
}

/** Prefetches the code of all screens, one after the other, while the app is idle. */
export async function prefetchScreens() {
  for (const screen of screens) {
    await idle()
    await screen.fetch().catch(() => undefined)
  }
}
