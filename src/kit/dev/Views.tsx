/*
 * Shows one section of the kit at a time, in a page with a bar and tabs, for a given language and
 * theme. Effects apply the theme, load the language and set the direction of the document. Until
 * that language is the current one the view stays empty, and `observer` brings it back when the
 * locale changes.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, useState, type ReactNode } from 'react'
import { pause } from '@/common/tools/pause'
import { currentLocale, loadLocale, textDirection } from '@/messages/locale'
import { SearchField } from '../form/SearchField'
import { IconButton } from '../IconButton'
import { Notices } from '../notices/Notices'
import { AppBar } from '../page/AppBar'
import { Page } from '../page/Page'
import { Tabs } from '../Tabs'
import { applyTheme } from '../theme'
import { Carousels } from './Carousels'
import { Controls } from './Controls'
import { Lists } from './Lists'
import { Overlays } from './Overlays'
import { PagedLists } from './PagedLists'
import { Products } from './Products'
import { States } from './States'

interface ViewsProps {
  lang: string
  dark: boolean
}

/**
 * The order here is the order of the tabs, and `satisfies` keeps the keys exact for `Section`. The
 * elements are made once, but only the shown one is mounted, so a section loses its state when
 * another is chosen.
 */
const sections = {
  products: ['Products', <Products key="products" />],
  carousels: ['Carousels', <Carousels key="carousels" />],
  controls: ['Controls', <Controls key="controls" />],
  lists: ['Lists', <Lists key="lists" />],
  paged: ['Paged lists', <PagedLists key="paged" />],
  states: ['States', <States key="states" />],
  overlays: ['Overlays', <Overlays key="overlays" />],
} satisfies Record<string, [string, ReactNode]>

type Section = keyof typeof sections

export const Views = observer(function Views({ lang, dark }: ViewsProps) {
  // The hash is read once, at the first render: "#lists" opens the lists, no hash the products. It
  // has to be a key of `sections`, as the cast doesn't check it.
  const [section, setSection] = useState<Section>((location.hash.slice(1) || 'products') as Section)
  const [search, setSearch] = useState('')
  useEffect(() => {
    applyTheme({ dark })
    void loadLocale(lang)
  }, [lang, dark])
  useEffect(() => {
    document.documentElement.lang = lang
    document.documentElement.dir = textDirection(lang)
  }, [lang])
  // Has to come after the hooks: the effect that loads the language also runs when nothing is
  // rendered.
  if (currentLocale() !== lang) return null
  return (
    <>
      <Page
        grey={section === 'lists' || section === 'paged'}
        bar={
          <AppBar
            title="Storefront"
            middle={section === 'lists' ? <SearchField value={search} onChange={setSearch} /> : undefined}
            onBack={() => {}}
            end={
              <>
                <IconButton icon="search" label="Search" />
                <IconButton icon="shopping_bag" label="Cart" badge={3} />
              </>
            }
          >
            <Tabs
              value={section}
              onChange={setSection}
              tabs={Object.entries(sections).map(([value, [label]]) => ({ value: value as Section, label }))}
            />
          </AppBar>
        }
        onRefresh={() => pause(1500)}
      >
        {sections[section][1]}
      </Page>
      <Notices />
    </>
  )
})
