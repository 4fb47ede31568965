import { observer } from 'mobx-react-lite'
import { text, type JsonRecord } from '@/common/tools/read'
import { S } from '@/messages/S'
import { Services } from '@/services/Services'
import { useLoaded } from '@/models/tools/useLoaded'
import { entryView } from '@/kit/entryView'
import { HtmlBody } from '@/kit/html/HtmlBody'
import { LoadedView } from '@/kit/loading/LoadedView'
import { Page } from '@/kit/page/Page'
import { Skeleton } from '@/kit/Skeleton'
import { Gone } from '@/widgets/Gone'
import styles from './pages.module.css'

interface PostScreenProps {
  /** The number of the page on the shop's website. */
  pageId: string
  pageTitle: string
}

function readPostTab(entry: JsonRecord): PostScreenProps {
  return { pageId: text(entry.pageId) ?? '', pageTitle: text(entry.pageTitle) ?? text(entry.label) ?? '' }
}

/** A page of the shop's website, such as its terms, in the app's own type. */
export const PostScreen = observer(function PostScreen({ pageId, pageTitle }: PostScreenProps) {
  const page = useLoaded(async () => (await Services.getPageById(pageId)) ?? null, pageId)
  return (
    <Page title={pageTitle} padded narrow>
      <LoadedView
        of={page}
        placeholder={<Skeleton lines={12} className={styles.words} />}
        gone={<Gone icon="book_open" title={S.noPost} />}
      >
        {({ content }) => (
          <div className={styles.words}>
            <HtmlBody html={content} />
          </div>
        )}
      </LoadedView>
    </Page>
  )
})

/** As a tab, whose entry in the layout document says what it shows. */
export default entryView(readPostTab, PostScreen)
