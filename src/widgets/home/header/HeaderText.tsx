/*
 * Lays out the header's text and the optional search button, and hands what it doesn't use itself
 * on to `HeaderType`.
 */
import styles from './HeaderText.module.css'
import { HeaderType } from './HeaderType'
import type { HeaderTextProps } from './readHeaderText'
import { safeAreaMargin } from './safeAreaMargin'
import { SearchButton } from './SearchButton'

/** A large title, often animated, with a search button beside it if the shop wants one. */
export function HeaderText({
  height,
  padding,
  fontSize,
  isSafeArea,
  showSearch,
  ...content
}: HeaderTextProps) {
  // A `height` of 0.3 becomes 30vh. Without `padding` the sides get 20 and 15 pixels; a padding of
  // 0 is kept, because `??` replaces only a missing value.
  return (
    <div
      className={styles.header}
      style={{
        '--height': height === undefined ? '100px' : `${height * 100}vh`,
        '--top': `${padding ?? 20}px`,
        paddingInline: `${padding ?? 20}px ${padding ?? 15}px`,
        ...safeAreaMargin(isSafeArea),
      }}
    >
      <div className={styles.text} style={{ fontSize }}>
        <HeaderType {...content} />
      </div>
      {showSearch && <SearchButton />}
    </div>
  )
}
