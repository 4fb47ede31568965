import { useEffect, useState } from 'react'
import { ReloadApp } from '@/kit/loading/ReloadApp'
import { Page, PageCorner } from '@/kit/page/Page'
import { Spinner } from '@/kit/Spinner'

/** After this long, in milliseconds, the shopper can do something about it. The page still shows when its code comes. */
const LATE_AFTER = 15_000

/** Shows for the moment in which a page's code is fetched. What floats in its corner would close when the page comes. */
export function LoadingPage() {
  const [isLate, setLate] = useState(false)
  useEffect(() => {
    const timer = setTimeout(() => setLate(true), LATE_AFTER)
    return () => clearTimeout(timer)
  }, [])
  return (
    <PageCorner value={undefined}>
      <Page title="">{isLate ? <ReloadApp /> : <Spinner />}</Page>
    </PageCorner>
  )
}
