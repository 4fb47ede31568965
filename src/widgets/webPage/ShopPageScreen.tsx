import { useEffect, useState } from 'react'
import { platform } from '@/common/platform'
import { useSignOut } from '@/models/useSignOut'
import { useClosePage } from '@/routes'
import { Failure } from '@/kit/loading/Failure'
import { AppBar } from '@/kit/page/AppBar'
import { Spinner } from '@/kit/Spinner'
import { DevicePage } from './DevicePage'
import { FramedPage } from './FramedPage'
import styles from './ShopPageScreen.module.css'
import { tellToWait } from './tellToWait'
import { WindowPage } from './WindowPage'

export interface ShopPage<T> {
  url: string
  title?: string
  /** Gateways have pages that show in no frame; a browser opens a window for them. */
  allowsFrame?: boolean
  /** Gets every address that the page goes to. The page closes with the first answer that isn't `undefined`. */
  readAddress?: (address: string) => T | undefined
  /**
   * Called with `true` when the page sends a form, which may be the payment, and with `false` when the answer
   * shows. In between, the close button does nothing.
   */
  onPaying?: (isPaying: boolean) => void
}

/** The page is only seen whole, and without the head and foot of the website. */
type PageState = 'loading' | 'shown' | 'failed'

export interface WebPageProps {
  url: string
  title: string
  onState: (state: PageState) => void
  onAddress: (address: string) => void
  onPaying: (isPaying: boolean) => void
  onClose: () => void
}

export function ShopPageScreen<T>({
  url,
  title = '',
  allowsFrame = true,
  readAddress,
  onPaying,
}: ShopPage<T>) {
  const closePage = useClosePage()
  const [state, setState] = useState<PageState>('loading')
  const [isPaying, setPaying] = useState(false)
  const WebPage = platform.isDevice ? DevicePage : allowsFrame ? FramedPage : WindowPage
  const [isLeft, setLeft] = useState(false)
  // The page can show a name and an address, and while it is open nobody else can pay. An order that is on its way gets its
  // answer first, or the cart would stay full, and be ordered again.
  useSignOut(() => setLeft(true))
  useEffect(() => {
    if (isLeft && !isPaying) closePage()
  })
  return (
    <div className={styles.page}>
      <AppBar title={title} backIcon="x" onBack={isPaying ? tellToWait : () => closePage()} />
      <div className={styles.stage} data-state={state}>
        {state === 'failed' ? (
          <Failure onRetry={() => setState('loading')} />
        ) : (
          <WebPage
            url={url}
            title={title}
            onState={setState}
            onAddress={(address) => {
              const answer = readAddress?.(address)
              if (answer !== undefined) closePage(answer)
            }}
            onPaying={(isPaying) => {
              setPaying(isPaying)
              onPaying?.(isPaying)
            }}
            onClose={() => closePage()}
          />
        )}
        {state === 'loading' && <Spinner className={styles.spinner} />}
      </div>
    </div>
  )
}
