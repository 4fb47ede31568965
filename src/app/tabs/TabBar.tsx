import { observer } from 'mobx-react-lite'
import { useDeferredValue, type KeyboardEvent } from 'react'
import { prefersStillness } from '@/common/tools/screen'
import { textDirection } from '@/messages/locale'
import { inLanguage } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { MainTabControlDelegate, type Navigator } from '@/routes'
import { Badge } from '@/kit/Badge'
import { ConfiguredIcon } from '@/kit/ConfiguredIcon'
import { readableIn, readableOn } from '@/kit/theme'
import { AccountBadge } from './AccountBadge'
import styles from './TabBar.module.css'

/** How a tab without a label is read out, where its kind isn't the word for it. */
const names: Readonly<Record<string, string>> = { '': 'Home', category: 'Categories', profile: 'Account' }

/** The bar at the bottom. The shop's configuration names its tabs and may set its colours. */
export const TabBar = observer(function TabBar() {
  const { app, cart } = useModels()
  const { index, tabs } = MainTabControlDelegate
  // Deferred: changing the bar together with the tab would make the browser lay out the new tab twice.
  const reachable = useDeferredValue(index)
  const { TabBar: entries, Setting: setting } = app.layout.appConfig ?? {}
  // A shop may have no layout in this language. One English word may be its own: Germans say "Home", too.
  const isEnglish = (entries ?? []).filter(({ label }) => label && inLanguage(label) !== label).length > 1
  const { ColorTabbar: ground, TabBarIconColor: icon, ActiveTabBarIconColor: active } = setting ?? {}
  const colorOf = (color: string | undefined) =>
    ground ? readableOn(ground, color) : color && readableIn(color, app.darkTheme)
  const colors = {
    '--tab-ground': ground,
    '--tab-color': colorOf(icon),
    '--tab-active': colorOf(active),
    '--tab-mark': ground && readableOn(ground, '#ffffff'),
  }
  const place = { '--tabs': tabs.length, '--tab': index }
  return (
    <nav className={styles.bar} data-foot style={colors}>
      <div className={styles.tabs} role="tablist" style={place}>
        {tabs.map(({ layout, navigator }, i) => {
          const { label: written, icon = '' } = entries?.[i] ?? {}
          const label = written && isEnglish ? inLanguage(written) : written
          return (
            <button
              key={navigator.key}
              type="button"
              role="tab"
              id={tabId(navigator)}
              tabIndex={i === reachable ? 0 : -1}
              aria-selected={i === index}
              aria-label={label ? undefined : inLanguage(names[layout] ?? layout)}
              className={styles.tab}
              onClick={() => {
                if (i === index && !navigator.canPop) scrollUp(navigator)
                MainTabControlDelegate.tap(i)
              }}
              onKeyDown={stepAside}
            >
              {/* First, so that a screen reader says "Cart 2". */}
              {label && <span className={styles.label}>{label}</span>}
              <span className={styles.icon}>
                <ConfiguredIcon icon={icon} />
                {layout === 'cart' && <Badge count={cart.totalCartQuantity} className={styles.badge} />}
                {layout === 'profile' && <AccountBadge className={styles.badge} />}
              </span>
            </button>
          )
        })}
        <div className={styles.mark} />
      </div>
    </nav>
  )
})

export const tabId = ({ key }: Navigator) => `tab-${key}`

/** The tab is open, and its first page shows. */
function scrollUp(navigator: Navigator) {
  const scroller = document.querySelector(`[aria-labelledby="${tabId(navigator)}"] [data-scroller]`)
  scroller?.scrollTo({ top: 0, behavior: prefersStillness() ? 'instant' : 'smooth' })
}

/** The arrow keys lead from tab to tab. */
function stepAside({ key, currentTarget }: KeyboardEvent<HTMLElement>) {
  const way = Number(key === 'ArrowRight') - Number(key === 'ArrowLeft')
  if (way === 0) return
  const { index, tabs } = MainTabControlDelegate
  const next = index + tabs.length + (textDirection() === 'rtl' ? -way : way)
  const tab = currentTarget.parentElement?.children[next % tabs.length]
  if (!(tab instanceof HTMLElement)) return
  tab.focus()
  tab.click()
}
