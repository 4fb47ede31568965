import type { ComponentType } from 'react'
import { afterPictures, idle } from '@/common/tools/idle'
import { lazyView } from '@/kit/loading/lazyView'
import { LoadingPage } from './LoadingPage'

const screens: { fetch: () => Promise<unknown> }[] = []

/** A lazy screen: its code is loaded when it first shows, or prefetched before while the app is idle. */
export function lazyScreen<Props extends object>(load: () => Promise<{ default: ComponentType<Props> }>) {
  const screen = lazyView(async () => (await load()).default, LoadingPage)
  screens.push(screen)
  return screen
}

let next: Promise<unknown> | undefined

/**
 * Prefetches the code of the first two screens once the page has its pictures: shoppers open a product or a category,
 * some of them at once. All that they don't need for that waits until it is done.
 */
export async function nextScreens(): Promise<void> {
  next ??= afterPictures().then(() => Promise.allSettled(screens.slice(0, 2).map((screen) => screen.fetch())))
  await next
}

/** Prefetches the code of all screens, one after the other, while the app is idle. */
export async function prefetchScreens() {
  for (const screen of screens) {
    await idle()
    await screen.fetch().catch(() => undefined)
  }
}
