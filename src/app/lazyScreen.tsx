import { use, type ComponentType } from 'react'

const fetches: (() => Promise<unknown>)[] = []

/**
 * A screen whose code comes when it is first shown, or in a quiet moment before. Once it is there
 * the page shows at once; a fetch that failed is made again at the next attempt.
 */
export function lazyScreen<Props extends object>(load: () => Promise<{ default: ComponentType<Props> }>) {
  let Screen: ComponentType<Props> | undefined
  let loading: Promise<void> | undefined
  const fetch = () =>
    (loading ??= load().then(
      (file) => {
        Screen = file.default
        // Lets `use` go on without a pause.
        Object.assign(loading!, { status: 'fulfilled' })
      },
      (error: unknown) => {
        loading = undefined
        throw error
      },
    ))
  fetches.push(fetch)

  function LazyScreen(props: Props) {
    use(fetch())
    return Screen && <Screen {...props} />
  }
  return Object.assign(LazyScreen, { fetch })
}

/** Fetches the code of all screens, one after the other. */
export async function prefetchScreens() {
  for (const fetch of fetches) await fetch().catch(() => undefined)
}
