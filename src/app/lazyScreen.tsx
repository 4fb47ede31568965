import type { ComponentType } from 'react'
import { lazyView } from '@/kit/lazyView'
import { idle } from '@/common/tools/idle'
import { LoadingPage } from './LoadingPage'

const screens: { fetch: () => Promise<unknown> }[] = []

/** A screen whose code comes when it first shows, or in a quiet moment before. */
export function lazyScreen<Props extends object>(load: () => Promise<{ default: ComponentType<Props> }>) {
  const screen = lazyView(async () => (await load()).default, LoadingPage)
  screens.push(screen)
  return screen
}

/** Fetches the code of all screens, one after the other, whenever there is nothing else to do. */
export async function prefetchScreens() {
  for (const screen of screens) {
    await idle()
    await screen.fetch().catch(() => undefined)
  }
}
