import { Empty } from '@/widgets/common/Empty'
import { Page } from '@/widgets/common/Page'

/** Stands in for a screen that is still to come. */
export function placeholder(title: string) {
  return function Placeholder() {
    return (
      <Page title={title}>
        <Empty icon="package" title={title} />
      </Page>
    )
  }
}
