import styles from './BannerGroupItems.module.css'
import { BannerImageItem } from './BannerImageItem'
import type { BannerGroupProps } from './readBanners'

/** Banners side by side, all of the same width. */
export function BannerGroupItems({ items, padding }: BannerGroupProps) {
  // Side by side they are seldom as low as a single one.
  const usual = items.length > 1 ? 1 : 0.5
  return (
    <div className={styles.group} style={{ padding }}>
      {items.map((banner, i) => (
        // oxlint-disable-next-line react/no-array-index-key -- a banner may come twice
        <BannerImageItem key={i} banner={banner} ratio={banner.ratio ?? usual} />
      ))}
    </div>
  )
}
