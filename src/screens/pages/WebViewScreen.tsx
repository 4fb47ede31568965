import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { isOfShop } from '@/common/http/isOfShop'
import { platform } from '@/common/platform'
import { parseUrl } from '@/common/tools/parseUrl'
import { text, type JsonRecord } from '@/common/tools/read'
import { S } from '@/messages/S'
import { Button } from '@/kit/Button'
import { Empty } from '@/kit/Empty'
import { entryView } from '@/kit/entryView'
import { IconButton } from '@/kit/IconButton'
import { showSnackBar } from '@/kit/notices/showSnackBar'
import { AppBar } from '@/kit/page/AppBar'
import { Page } from '@/kit/page/Page'
import { usePageShown } from '@/kit/page/PageShown'
import { Spinner } from '@/kit/Spinner'
import { openWebPage } from '@/widgets/webPage/openWebPage'
import styles from './pages.module.css'

interface WebViewScreenProps {
  title: string
  /** Absent when the layout document names no page of the web. */
  url: URL | undefined
}

function readWebTab(entry: JsonRecord): WebViewScreenProps {
  const url = parseUrl(text(entry.url) ?? '')
  return { title: text(entry.title) ?? '', url: url && /^https?:$/.test(url.protocol) ? url : undefined }
}

/** A page of any website, as a tab. */
function WebViewScreen({ title, url }: WebViewScreenProps) {
  if (!url) {
    return (
      <Page title={title}>
        <Empty icon="globe" title={S.noPost} />
      </Page>
    )
  }
  // A frame of the phone app is no place for strangers.
  const Site = platform.isDevice && !isOfShop(url.href) ? OutsideSite : FramedSite
  return <Site title={title} url={url} />
}

interface SiteProps {
  title: string
  url: URL
}

/** Opens the page whenever its tab is, and once it has been closed, with a button. */
function OutsideSite({ title, url }: SiteProps) {
  const isShown = usePageShown()
  const open = () => void openWebPage(url.href, title)
  const openWithTab = useEffectEvent(open)
  useEffect(() => {
    if (isShown) openWithTab()
  }, [isShown])
  return (
    <Page title={title}>
      <Empty
        icon="globe"
        title={url.host}
        action={
          <Button icon="external_link" onClick={open}>
            {S.openInBrowser}
          </Button>
        }
      />
    </Page>
  )
}

const FramedSite = observer(function FramedSite({ title, url }: SiteProps) {
  const isShown = usePageShown()
  const [isLoading, setLoading] = useState(true)
  /** Which of the frame's pages shows, and how many there are. */
  const [{ at, count }, setPlace] = useState({ at: 0, count: 0 })
  /** Which way an arrow has sent the frame, until the frame has loaded: -1, 1, or 0 for neither. */
  const step = useRef(0)
  // After the shopper has visited another page of the app, the browser's history no longer leads through the frame.
  if (!isShown && count > 1) setPlace({ at: 0, count: 1 })

  const follow = () => {
    const by = step.current
    step.current = 0
    setLoading(false)
    setPlace(by === 0 ? { at: count && at + 1, count: (count && at + 2) || 1 } : { at: at + by, count })
  }
  const go = (by: 1 | -1, refusal: string) => {
    if (at + by < 0 || at + by >= count) return showSnackBar(refusal, { ofPage: true })
    if (step.current !== 0) return
    step.current = by
    history.go(by)
  }
  return (
    <Page
      ownScroller
      bar={
        <AppBar
          title={title}
          end={
            <>
              <IconButton
                icon="chevron_left"
                label={S.pageBefore}
                onClick={() => go(-1, S.noBackHistoryItem)}
              />
              <IconButton
                icon="chevron_right"
                label={S.pageAfter}
                onClick={() => go(1, S.noForwardHistoryItem)}
              />
              <IconButton
                icon="external_link"
                size={20}
                label={S.openInBrowser}
                onClick={() => void openWebPage(url.href, title)}
              />
            </>
          }
        />
      }
    >
      <div className={styles.stage}>
        <iframe src={url.href} title={title} sandbox={rightsOf(url)} onLoad={follow} />
        {isLoading && <Spinner className={styles.spinner} />}
      </div>
    </Page>
  )
})

/** No page may lead the app away. One from the app's own address could reach into it, so it gets none. */
function rightsOf({ origin }: URL): string {
  const rights = 'allow-scripts allow-forms allow-popups allow-popups-to-escape-sandbox'
  return origin === location.origin ? rights : `${rights} allow-same-origin`
}

/** As a tab, whose entry in the layout document says what it shows. */
export default entryView(readWebTab, WebViewScreen)
