import { Page } from '@/kit/Page'
import { Spinner } from '@/kit/Spinner'

/** Shows for the moment in which a page's code is fetched. */
export function LoadingPage() {
  return (
    <Page title="">
      <Spinner />
    </Page>
  )
}
