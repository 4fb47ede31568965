import { text, type JsonRecord } from '@/common/tools/read'
import { decodeBase64 } from '@/common/tools/text'
import { entryView } from '@/kit/entryView'
import { Page } from '@/kit/page/Page'
import styles from './pages.module.css'

interface StaticSiteProps {
  title: string
  html: string
}

function readHtmlTab(entry: JsonRecord): StaticSiteProps {
  return { title: text(entry.label) ?? '', html: decodeBase64(text(entry.data) ?? '') }
}

/** An HTML document of the shop's own, as a tab. It runs no scripts, and its links open outside. */
function StaticSite({ title, html }: StaticSiteProps) {
  const document = html.replace(/^\s*(<!doctype[^>]*>)?/i, '$&<base target="_blank">')
  return (
    <Page ownScroller>
      <div className={styles.stage}>
        <iframe srcDoc={document} title={title} sandbox="allow-popups allow-popups-to-escape-sandbox" />
      </div>
    </Page>
  )
}

/** As a tab, whose entry in the layout document says what it shows. */
export default entryView(readHtmlTab, StaticSite)
