import { useMemo, type ComponentType } from 'react'
import type { JsonRecord } from '@/common/tools/read'

/**
 * Makes a view for an entry of the shop's layout document. `read` turns the entry into the props of `View`, or into
 * `undefined` when it holds nothing to show: then the view takes no space.
 */
export function entryView<Props extends object>(
  read: (entry: JsonRecord) => Props | undefined,
  View: ComponentType<Props>,
) {
  return function EntryView({ entry }: { entry: JsonRecord }) {
    const props = useMemo(() => read(entry), [entry])
    return props && <View {...props} />
  }
}
