import styles from './HomeBackground.module.css'
import type { BackgroundProps } from './readBackground'

/** The background behind the top of the home page: a colour, a picture, or moving waves. */
export function HomeBackground({ isWave, height, color, image }: BackgroundProps) {
  if (isWave)
    return (
      <div className={styles.waves} aria-hidden="true">
        <Wave className={styles.far} />
        <Wave className={styles.near} />
      </div>
    )
  return (
    <div
      className={styles.plain}
      data-picture={image ? '' : undefined}
      style={{
        height: `${height * 100}vh`,
        '--tint': color,
        backgroundImage: image && `url(${JSON.stringify(image)})`,
      }}
    />
  )
}

/** The wave stands there twice, side by side, so that its animation can start over without a jump. */
function Wave({ className }: { className: string | undefined }) {
  return (
    <svg className={className} viewBox="0 0 200 100" preserveAspectRatio="none">
      <path d="M0 4Q25 0 50 4T100 4T150 4T200 4V100H0Z" />
    </svg>
  )
}
