import { HexColor } from '@/common/tools/HexColor'
import { filledText, number } from '@/common/tools/read'
import type { JsonRecord } from '@/common/tools/read'
import styles from './HomeBackground.module.css'

/** What lies behind the head of the home page: a colour, a picture, or waves. */
export function HomeBackground({ config }: { config: JsonRecord }) {
  if (config.type === 'wave')
    return (
      <div className={styles.waves} aria-hidden="true">
        <Wave className={styles.far} />
        <Wave className={styles.near} />
      </div>
    )
  const image = filledText(config.image)
  return (
    <div
      className={styles.plain}
      style={{
        height: `${(number(config.height) ?? 1) * 100}vh`,
        '--tint': HexColor(config.color),
        backgroundImage: image && `url(${JSON.stringify(image)})`,
      }}
    />
  )
}

/** Two lengths of a wave side by side: moved by one length it looks the same. */
function Wave({ className }: { className: string | undefined }) {
  return (
    <svg className={className} viewBox="0 0 200 100" preserveAspectRatio="none">
      <path d="M0 4Q25 0 50 4T100 4T150 4T200 4V100H0Z" />
    </svg>
  )
}
