import type { ComponentType } from 'react'
import { ErrorBoundary } from './ErrorBoundary'
import { lazyView } from './lazyView'

/**
 * A `lazyView` that its page does without when the code can't be loaded: the placeholder stays. Without this, one lost
 * badge would take the whole page along.
 */
export function lazyPart<Props extends object>(
  load: () => Promise<ComponentType<Props>>,
  Placeholder: ComponentType<Props> = () => null,
) {
  const Part = lazyView(load, Placeholder)
  return function LazyPart(props: Props) {
    return (
      <ErrorBoundary fallback={<Placeholder {...props} />}>
        <Part {...props} />
      </ErrorBoundary>
    )
  }
}
