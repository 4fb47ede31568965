import type { ComponentProps } from 'react'
import { NearestPageShown, useOwnPageShown } from '@/kit/page/PageShown'
import styles from './Layer.module.css'

interface Props extends ComponentProps<'section'> {
  /** False while another page or tab covers it. */
  isShown: boolean
  /** All that the screen shows, without bars around it. */
  isMain?: boolean
}

/** A page or a tab. While it is covered it keeps all it had, out of sight and out of reach. */
export function Layer({ isShown, isMain, ...rest }: Props) {
  return (
    <NearestPageShown value={useOwnPageShown(isShown)}>
      <section
        role={isMain && isShown ? 'main' : undefined}
        className={styles.layer}
        data-layer
        data-covered={isShown ? undefined : ''}
        {...rest}
      />
    </NearestPageShown>
  )
}
