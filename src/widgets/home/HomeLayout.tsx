import { observer } from 'mobx-react-lite'
import { useContext, useEffect, useMemo, useRef, useState } from 'react'
import { shopName } from '@/common/config'
import { afterFrame } from '@/common/tools/afterFrame'
import type { LayoutConfig } from '@/models/LayoutConfig'
import { useModels } from '@/models/useModels'
import { NearItems } from '@/kit/list/NearItems'
import { Failure } from '@/kit/loading/Failure'
import { useOnline } from '@/kit/loading/useOnline'
import { MadeAhead } from '@/kit/MadeAhead'
import { Page } from '@/kit/page/Page'
import { PageHeading } from '@/kit/page/PageHeading'
import { NearestPageShown } from '@/kit/page/PageShown'
import { useRenewal } from '@/kit/page/useRenewal'
import { DynamicLayout } from './DynamicLayout'
import { HomeBackground } from './HomeBackground'
import styles from './HomeLayout.module.css'
import { homeSections, readAppBar } from './homeSections'
import { KeptPlace } from './KeptPlace'
import { LogoBar } from './logo/LogoBar'
import { readBackground } from './readBackground'
import { HomeProductsContext } from './useSectionProducts'

/** How many sections are rendered at once. They fill the first screen. */
const FIRST_SECTIONS = 4

/**
 * The home page, as the shop's layout document describes it. The sections below the first screen are
 * rendered when the shopper scrolls near them.
 */
export const HomeLayout = observer(function HomeLayout({ appConfig }: { appConfig: LayoutConfig }) {
  const { app, blog } = useModels()
  const { layout } = app
  const { products, loadAppConfig } = layout
  const { sections, logo, background } = useMemo(
    () => ({
      sections: homeSections(appConfig),
      logo: readAppBar(appConfig),
      background: appConfig.Background && readBackground(appConfig.Background),
    }),
    [appConfig],
  )
  const end = useRef<HTMLDivElement>(null)
  const [near] = useState(() => new NearItems())
  // Counted from the end: a section that the owner adds above must not take away the last one that shows.
  const [rest, setRest] = useState(sections.length - FIRST_SECTIONS)
  const count = Math.max(FIRST_SECTIONS, sections.length - rest)
  useEffect(() => {
    if (!end.current || count >= sections.length) return
    return near.watch(end.current, () => setRest(sections.length - count - 1))
  }, [near, count, sections.length])

  // Coming back, the first frame draws only what is on the screen: the whole page would take it twice as long.
  const home = useRef<HTMLDivElement>(null)
  const page = useContext(NearestPageShown)
  useEffect(() => {
    const update = () => home.current?.toggleAttribute('data-returning', !page.isShown)
    return page.follow(() => void afterFrame(update))
  }, [page])

  useEffect(() => void layout.renewOld(), [layout])
  useRenewal(() => void loadAppConfig())

  useOnline(() => {
    products.retry()
    if (layout.message) void loadAppConfig()
  })

  const isPinned = appConfig.Setting.StickyHeader
  const bar = logo && <LogoBar logo={logo} floats={!isPinned} />
  return (
    <HomeProductsContext value={products}>
      <div ref={home} className={styles.home}>
        {background && <HomeBackground {...background} />}
        <div className={styles.page}>
          <Page
            clear
            bar={isPinned ? bar : undefined}
            onRefresh={() => {
              products.retry()
              const { list } = blog
              return list.page > 0 ? list.refresh() : Promise.resolve()
            }}
          >
            <PageHeading className="visually-hidden">{shopName}</PageHeading>
            {!isPinned && bar}
            <KeptPlace home={home} appConfig={appConfig}>
              {sections.slice(0, count).map(({ key, ...section }, i) => (
                <MadeAhead key={key} value={i >= FIRST_SECTIONS}>
                  <DynamicLayout {...section} />
                </MadeAhead>
              ))}
            </KeptPlace>
            {sections.length === 0 && <Failure onRetry={() => void loadAppConfig()} />}
            <div ref={end} className={styles.rest} />
          </Page>
        </div>
        {!(isPinned && bar) && <div className={styles.statusBar} />}
      </div>
    </HomeProductsContext>
  )
})
