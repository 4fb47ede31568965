import { observer } from 'mobx-react-lite'
import { useMemo, useRef } from 'react'
import { flag, text } from '@/common/tools/read'
import type { LayoutConfig } from '@/models/LayoutConfig'
import { useModels } from '@/models/useModels'
import { Failure } from '@/kit/Failure'
import { Page } from '@/kit/Page'
import { MadeAhead, useNearby } from '@/kit/useNearby'
import { useOnline } from '@/kit/useOnline'
import { DynamicLayout } from './DynamicLayout'
import { HomeBackground } from './HomeBackground'
import styles from './HomeLayout.module.css'
import { HomeProducts, HomeProductsContext } from './HomeProducts'
import { barEntry, homeSections } from './homeSections'
import { LogoBar } from './LogoBar'

/** So many sections fill the first screen. */
const AT_ONCE = 4

/** The home page as the shop lays it out. Sections are made when they come near, and then stay. */
export const HomeLayout = observer(function HomeLayout({ appConfig }: { appConfig: LayoutConfig }) {
  const models = useModels()
  // Another layout has other sections, in another language perhaps.
  const { sections, products } = useMemo(
    () => ({ sections: homeSections(appConfig), products: new HomeProducts(models) }),
    [models, appConfig],
  )
  const end = useRef<HTMLDivElement>(null)
  const count = useNearby({
    all: sections.length,
    first: AT_ONCE,
    end: () => ({ last: end.current, scroller: end.current?.closest('[data-scroller]') }),
    ahead: '0px 0px 4000px',
  })

  useOnline(() => products.retry())

  const logo = barEntry(appConfig)
  const isPinned = flag(appConfig.Setting.StickyHeader) ?? false
  const bar = logo && <LogoBar key={text(logo.key)} config={logo} floats={!isPinned} />
  return (
    <HomeProductsContext value={products}>
      <div className={styles.home}>
        {appConfig.Background && <HomeBackground config={appConfig.Background} />}
        <div className={styles.page}>
          <Page
            clear
            bar={isPinned ? bar : undefined}
            onRefresh={() => {
              products.retry()
              return models.blog.getBlogs()
            }}
          >
            {!isPinned && bar}
            {sections.slice(0, count).map((entry, i) => (
              // oxlint-disable-next-line react/no-array-index-key -- the place is what a section is known by
              <MadeAhead key={`${i} ${text(entry.key)}`} value={i >= AT_ONCE}>
                <DynamicLayout config={entry} />
              </MadeAhead>
            ))}
            {sections.length === 0 && <Failure onRetry={() => void models.app.loadAppConfig()} />}
            <div ref={end} />
          </Page>
        </div>
        {!isPinned && <div className={styles.statusBar} />}
      </div>
    </HomeProductsContext>
  )
})
