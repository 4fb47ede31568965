import { useEffect, useEffectEvent, useState, type ComponentType } from 'react'

/**
 * A view whose code comes when it first shows, or before that by `fetch`. Once the code is there, the view is too.
 * `Suspense` isn't used, as it keeps a placeholder for 300 milliseconds at least.
 */
export function lazyView<Props extends object>(
  load: () => Promise<ComponentType<Props>>,
  Placeholder: ComponentType<Props> = () => null,
  /** What to do when the code doesn't come. Left out, the part of the page around the view says so. */
  onLost?: (error: unknown, props: Props) => void,
) {
  let fetching: Promise<void> | undefined
  let arrived: ComponentType<Props> | undefined

  function fetch(): Promise<void> {
    fetching ??= load().then(
      (View) => void (arrived = View),
      (cause) => {
        fetching = undefined
        throw cause
      },
    )
    return fetching
  }

  function LazyView(props: Props) {
    const [, setArrived] = useState(arrived !== undefined)
    const [error, setError] = useState<unknown>()
    const fail = useEffectEvent((cause: unknown) => (onLost ? onLost(cause, props) : setError(cause)))
    useEffect(() => {
      if (!arrived) fetch().then(() => setArrived(true), fail)
    }, [])
    if (error) throw error
    const View = arrived ?? Placeholder
    return <View {...props} />
  }
  return Object.assign(LazyView, { fetch, hasArrived: () => arrived !== undefined })
}
