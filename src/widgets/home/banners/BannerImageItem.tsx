import { S } from '@/messages/S'
import { useNavigator } from '@/routes'
import { Picture } from '@/kit/Picture'
import { openTarget } from '../openTarget'
import styles from './BannerImageItem.module.css'
import type { Banner } from './readBanners'

interface BannerImageItemProps {
  banner: Banner
  /** Shows all of the picture, in its own shape, instead of filling the place. */
  isWhole?: boolean
  /** Loads it at once. */
  eager?: boolean
}

/** A picture that leads somewhere, if the shop has said where. */
export function BannerImageItem({ banner, isWhole, eager }: BannerImageItemProps) {
  const { image, name = '', padding, radius, target } = banner
  const navigator = useNavigator()
  const size = isWhole ? { ratio: 0.5, natural: true } : { height: '100%' }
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
