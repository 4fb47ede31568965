import { observer } from 'mobx-react-lite'
import { useMemo } from 'react'
import { printMistake } from '@/common/log'
import { platform } from '@/common/platform'
import { text } from '@/common/tools/read'
import { inLanguage } from '@/messages/S'
import type { LayoutEntry } from '@/models/LayoutConfig'
import { classes } from '@/kit/classes'
import { ErrorBoundary } from '@/kit/loading/ErrorBoundary'
import styles from './DynamicLayout.module.css'
import type { HomeSection } from './homeSections'
import { sections } from './sections'

/** Left out of builds for the web (`VITE_IS_WEB`). */
const phoneOnly = new Set(['header_search', 'bannerAnimated'])

/** One section of the home page. One of an unknown kind takes no space, and neither does one that fails. */
export const DynamicLayout = observer(function DynamicLayout({
  kind,
  isTop,
  entry: written,
}: Omit<HomeSection, 'key'>) {
  const entry = useInLanguage(written)
  const Section = Object.hasOwn(sections, kind) ? sections[kind] : undefined
  if (!Section) printMistake(`[layout] no section of the home page is called "${text(entry.layout)}"`)
  if (!Section || (platform.kind === 'web' && phoneOnly.has(kind))) return null
  return (
    <section className={classes(styles.section, isTop && styles.top)} data-layout={kind}>
      <ErrorBoundary fallback={null}>
        <Section entry={entry} />
      </ErrorBoundary>
    </section>
  )
})

/** Shoppers of all languages read the titles that the app has words for, such as "New". */
function useInLanguage(entry: LayoutEntry): LayoutEntry {
  const [name, label] = [entry.name, entry.text].map((words) =>
    typeof words === 'string' ? inLanguage(words) : words,
  )
  return useMemo(
    () => (name === entry.name && label === entry.text ? entry : { ...entry, name, text: label }),
    [entry, name, label],
  )
}
