import { type ComponentType, Suspense } from 'react'
import { platform } from '@/common/platform'
import { text } from '@/common/tools/read'
import type { LayoutEntry } from '@/models/LayoutConfig'
import { ErrorBoundary } from '@/kit/ErrorBoundary'
import styles from './DynamicLayout.module.css'
import { HeaderSearch } from './header/HeaderSearch'
import { HeaderText } from './header/HeaderText'
import { Logo } from './Logo'
import { ProductListLayout } from './products/ProductListLayout'

export interface SectionProps {
  /** The section's entry of the layout configuration: each kind reads keys of its own. */
  config: LayoutEntry
}

/**
 * What each kind of section shows. One that isn't needed for the first screen comes lazily:
 * `video: lazy(() => import('./VideoLayout')),`
 */
const sections: Readonly<Record<string, ComponentType<SectionProps>>> = {
  logo: Logo,
  header_text: HeaderText,
  header_search: HeaderSearch,
  twoColumn: ProductListLayout,
  threeColumn: ProductListLayout,
  fourColumn: ProductListLayout,
  card: ProductListLayout,
  saleOff: ProductListLayout,
  recentView: ProductListLayout,
  staggered: ProductListLayout,
  listTile: ProductListLayout,
}

/** Only the phone app has these. */
const phoneOnly = new Set(['header_search', 'bannerAnimated'])

/** One section of the home page. A kind that the app doesn't know takes no space, and neither does a broken one. */
export function DynamicLayout({ config }: SectionProps) {
  const kind = text(config.type === 'vertical' ? config.type : config.layout) ?? ''
  const Section = Object.hasOwn(sections, kind) ? sections[kind] : undefined
  if (!Section || (platform.kind === 'web' && phoneOnly.has(kind))) return null
  return (
    <section className={styles.section} data-layout={kind}>
      <ErrorBoundary fallback={null}>
        <Suspense>
          <Section config={config} />
        </Suspense>
      </ErrorBoundary>
    </section>
  )
}
