import { Suspense, use, useState, type ComponentType } from 'react'

/** The code of a view could not be loaded. */
export class MissingCode extends Error {}

/**
 * A view whose code comes when it first shows, or before that by `fetch`. Once the code is there, the view is too.
 * Browsers remember that code failed to load and don't ask for it again, so `MissingCode` calls for a reload.
 */
export function lazyView<Props extends object>(
  load: () => Promise<ComponentType<Props>>,
  Placeholder: ComponentType<Props> = () => null,
) {
  let code: Promise<ComponentType<Props>> | undefined

  function fetch() {
    if (code) return code
    const fetching = load().catch((cause) => {
      throw new MissingCode(String(cause), { cause })
    })
    fetching.then(
      // React reads these fields: with them `use` returns the view at once instead of suspending.
      (value) => Object.assign(fetching, { status: 'fulfilled', value }),
      () => (code = undefined),
    )
    code = fetching
    return fetching
  }

  function Fetched(props: { code: Promise<ComponentType<Props>>; of: Props }) {
    const View = use(props.code)
    return <View {...props.of} />
  }

  function LazyView(props: Props) {
    // React renders a suspended view again, and needs the same promise each time, also after a failure.
    const [asked] = useState(fetch)
    return (
      <Suspense fallback={<Placeholder {...props} />}>
        <Fetched code={asked} of={props} />
      </Suspense>
    )
  }
  return Object.assign(LazyView, { fetch })
}
