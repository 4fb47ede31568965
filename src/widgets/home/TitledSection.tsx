import type { ReactNode } from 'react'
import { HeaderView, type HeaderViewProps } from '@/kit/HeaderView'
import { Picture } from '@/kit/Picture'
import styles from './TitledSection.module.css'

interface TitledSectionProps extends Omit<HeaderViewProps, 'headerText'> {
  title?: string | undefined
  /** The address of a picture above the title. */
  image?: string | undefined
  /** Leaves room at the sides. What scrolls sideways needs none: it goes from edge to edge. */
  padded?: boolean
  children: ReactNode
}

/** What a section shows, below its title, if it has one. */
export function TitledSection({ title, image, padded, children, ...header }: TitledSectionProps) {
  return (
    <div className={styles.section}>
      {image && <Picture src={image} alt="" ratio={0.5} className={styles.image} />}
      {(title || header.onSeeAll) && <HeaderView headerText={title} {...header} />}
      {padded ? <div className={styles.padded}>{children}</div> : children}
    </div>
  )
}
