import { Page, PageCorner } from '@/kit/page/Page'
import { Spinner } from '@/kit/Spinner'

/** Shows for the moment in which a page's code is fetched. What floats in its corner would close when the page comes. */
export function LoadingPage() {
  return (
    <PageCorner value={undefined}>
      <Page title="">
        <Spinner />
      </Page>
    </PageCorner>
  )
}
