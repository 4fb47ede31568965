import { Observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { Page } from '../page/Page'
import { Failure } from './Failure'
import { useRetry } from './useRetry'

interface LoadedViewProps<T> {
  /** A `Loaded`: one answer of the shop. */
  of: {
    readonly value: T | undefined
    readonly error: unknown
    reload(): Promise<unknown>
  }
  /** Holds the place until the answer is there. */
  placeholder: ReactNode
  /** The placeholder already shows what a card knew. It stays when the shop doesn't answer. */
  isKnown?: boolean
  /** Shows when the answer is `null`: the shop has no such thing. Left out, the placeholder stays. */
  gone?: ReactNode
  /** What it renders is a whole `Page`. `gone` and a failure then get one, too. */
  isPage?: boolean
  /** What "Refresh" does, if more than this one question has to be asked again. */
  retry?: (() => unknown) | undefined
  children: (value: NonNullable<T>) => ReactNode
}

/**
 * One answer of the shop in all its states: on its way, there, gone, and failed with "Refresh". It asks again by itself
 * when the device is online again.
 *
 *     const post = useLoaded(() => Services.getPost(id))
 *     <LoadedView of={post} placeholder={<Skeleton lines={8} />}>
 *       {({ title }) => <h1>{title}</h1>}
 *     </LoadedView>
 */
export function LoadedView<T>({
  of,
  placeholder,
  isKnown = false,
  gone,
  isPage = false,
  retry = of.reload,
  children,
}: LoadedViewProps<T>) {
  useRetry(of, retry)
  const framed = (words: ReactNode) => (isPage ? <Page title="">{words}</Page> : words)
  return (
    <Observer>
      {() => {
        const { value, error } = of
        if (value === null && gone !== undefined) return <>{framed(gone)}</>
        if (value === undefined && error !== undefined && !isKnown)
          return <>{framed(<Failure error={error} onRetry={() => void retry()} />)}</>
        // What the placeholder and the answer have in common keeps its state.
        return <>{value === undefined || value === null ? placeholder : children(value)}</>
      }}
    </Observer>
  )
}
