import { S } from '@/messages/S'
import { useNavigator } from '@/routes'
import { Picture } from '@/kit/Picture'
import { openTarget } from '../openTarget'
import styles from './BannerImageItem.module.css'
import type { Banner } from './readBanners'

interface BannerImageItemProps {
  banner: Banner
  /** Shows all of the picture instead of filling the place, which has this height over width before the picture comes. */
  ratio?: number | undefined
  /** Loads it at once. */
  eager?: boolean
}

/** A picture that leads somewhere, if the shop has said where. */
export function BannerImageItem({ banner, ratio, eager }: BannerImageItemProps) {
  const { image, name = '', padding, radius, target } = banner
  const navigator = useNavigator()
  const size = ratio ? { ratio, natural: true } : { height: '100%' }
  const picture = (
    <Picture src={image} alt={target ? '' : name} eager={eager} {...size} className={styles.picture} />
  )
  const style = { paddingInline: padding, '--corner': `${radius}px` }
  if (!target)
    return (
      <div className={styles.banner} style={style}>
        {picture}
      </div>
    )
  return (
    <button
      type="button"
      className={styles.banner}
      style={style}
      aria-label={name || S.seeAll}
      onClick={() => void openTarget(target, navigator)}
    >
      {picture}
    </button>
  )
}
