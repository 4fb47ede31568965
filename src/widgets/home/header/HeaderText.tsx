import { flag, number } from '@/common/tools/read'
import type { SectionProps } from '../DynamicLayout'
import styles from './HeaderText.module.css'
import { HeaderType } from './HeaderType'
import { keepsClear } from './keepsClear'
import { SearchButton } from './SearchButton'

/** A large title, mostly in motion, with a way to the search beside it if the shop wants one. */
export function HeaderText({ config }: SectionProps) {
  const height = number(config.height)
  const padding = number(config.padding)
  return (
    <div
      className={styles.header}
      style={{
        '--height': height === undefined ? '100px' : `${height * 100}vh`,
        '--top': `${padding ?? 20}px`,
        paddingInline: `${padding ?? 20}px ${padding ?? 15}px`,
        ...keepsClear(config),
      }}
    >
      <div className={styles.text} style={{ fontSize: number(config.fontSize) ?? 20 }}>
        <HeaderType config={config} />
      </div>
      {flag(config.showSearch) && <SearchButton />}
    </div>
  )
}
