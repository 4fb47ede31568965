import { DirectionProvider } from '@base-ui/react/direction-provider'
import { Tabs as Base } from '@base-ui/react/tabs'
import type { ReactNode } from 'react'
import { textDirection } from '@/messages/locale'
import { classes } from './classes'
import styles from './Tabs.module.css'

interface Tab<T extends string> {
  value: T
  label: ReactNode
  content?: ReactNode
}

interface TabsProps<T extends string> {
  tabs: readonly Tab<T>[]
  value: T
  onChange: (value: T) => void
  /** The row stays below the bar of a page, whose height is `--bar`, while the content scrolls. */
  sticky?: boolean
}

/** A row of tabs; more than fit can be scrolled. The content of the chosen one shows below. */
export function Tabs<T extends string>({ tabs, value, onChange, sticky }: TabsProps<T>) {
  return (
    <DirectionProvider direction={textDirection()}>
      <Base.Root value={value} onValueChange={(next) => onChange(next as T)}>
        <Base.List className={classes(styles.list, sticky && styles.sticky)}>
          {tabs.map((tab) => (
            <Base.Tab
              key={tab.value}
              value={tab.value}
              className={styles.tab}
              onClick={(event) => event.currentTarget.scrollIntoView({ block: 'nearest', inline: 'center' })}
            >
              {tab.label}
            </Base.Tab>
          ))}
          <Base.Indicator className={styles.indicator} />
        </Base.List>
        {tabs.map(
          (tab) =>
            tab.content !== undefined && (
              <Base.Panel key={tab.value} value={tab.value} className={styles.panel}>
                {tab.content}
              </Base.Panel>
            ),
        )}
      </Base.Root>
    </DirectionProvider>
  )
}
