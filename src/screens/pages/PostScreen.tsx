import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { text, type JsonRecord } from '@/common/tools/read'
import { S } from '@/messages/S'
import type { BlogNews } from '@/entities/BlogNews'
import { Loaded } from '@/models/tools/Loaded'
import { useRetry } from '@/models/tools/useRetry'
import { useAfterFirstLayout } from '@/routes'
import { Services } from '@/services/Services'
import { Failure } from '@/kit/Failure'
import { HtmlBody } from '@/kit/HtmlBody'
import { entryView } from '@/kit/entryView'
import { Page } from '@/kit/Page'
import { Skeleton } from '@/kit/Skeleton'
import { GonePost } from '@/widgets/blog/GonePost'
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
  const [page] = useState(() => new Loaded<BlogNews | 'gone'>())
  useAfterFirstLayout(() => void page.load(async () => (await Services.getPageById(pageId)) ?? 'gone'))
  useRetry(page)
  const { value, message, reload } = page
  return (
    <Page title={pageTitle} padded narrow>
      {message !== undefined ? (
        <Failure error={message} onRetry={() => void reload()} />
      ) : value === 'gone' ? (
        <GonePost title={S.noPost} />
      ) : (
        <div className={styles.words}>
          {value ? <HtmlBody html={value.content} /> : <Skeleton lines={12} />}
        </div>
      )}
    </Page>
  )
})

/** As a tab, whose entry in the layout document says what it shows. */
export default entryView(readPostTab, PostScreen)
