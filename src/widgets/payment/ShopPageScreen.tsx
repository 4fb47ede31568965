import { useState } from 'react'
import { platform } from '@/common/platform'
import { useClosePage } from '@/routes'
import { AppBar } from '@/kit/AppBar'
import { Failure } from '@/kit/Failure'
import { Spinner } from '@/kit/Spinner'
import { DevicePage } from './DevicePage'
import { FramedPage } from './FramedPage'
import styles from './ShopPageScreen.module.css'

export interface ShopPage<T> {
  url: string
  title?: string
  /** Gets every address that the page goes to. The page closes with the first answer that isn't `undefined`. */
  readAddress?: (address: string) => T | undefined
}

/** The page is only seen whole, and without the head and foot of the website. */
export type PageState = 'loading' | 'shown' | 'failed'

export interface WebPageProps {
  url: string
  title: string
  onState: (state: PageState) => void
  onAddress: (address: string) => void
  onClose: () => void
}

export function ShopPageScreen<T>({ url, title = '', readAddress }: ShopPage<T>) {
  const closePage = useClosePage()
  const [state, setState] = useState<PageState>('loading')
  const WebPage = platform.isDevice ? DevicePage : FramedPage
  return (
    <div className={styles.page}>
      <AppBar title={title} backIcon="x" onBack={() => closePage()} />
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
            onClose={() => closePage()}
          />
        )}
        {state === 'loading' && <Spinner className={styles.spinner} />}
      </div>
    </div>
  )
}
