import type { ReactNode } from 'react'
import { HeaderView, type HeaderViewProps } from '@/kit/HeaderView'
import { Picture } from '@/kit/Picture'
import styles from './TitledSection.module.css'

interface TitledSectionProps extends Omit<HeaderViewProps, 'headerText'> {
  title?: string | undefined
  /** The address of a picture above the title. */
  image?: string | undefined
  children: ReactNode
}

/** A list below its title, if it has one. */
export function TitledSection({ title, image, children, ...header }: TitledSectionProps) {
  return (
    <div className={styles.section}>
      {image && <Picture src={image} alt="" ratio={0.5} className={styles.image} />}
      {(title || header.onSeeAll) && <HeaderView headerText={title} {...header} />}
      {children}
    </div>
  )
}
