import { Page } from '@/widgets/common/Page'
import { Spinner } from '@/widgets/common/Spinner'

/** Shows for the moment in which a page's code is fetched. */
export function LoadingPage() {
  return (
    <Page title="">
      <Spinner />
    </Page>
  )
}
