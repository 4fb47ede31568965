import { useContext, useLayoutEffect, useState, type ComponentProps } from 'react'
import { NearestPageShown, PageShown } from '@/kit/PageShown'
import styles from './Layer.module.css'

interface Props extends ComponentProps<'section'> {
  /** False while another page or tab covers it. */
  isShown: boolean
}

/** A page or a tab. While it is covered it keeps all it had, out of sight and out of reach. */
export function Layer({ isShown, ...rest }: Props) {
  const outer = useContext(NearestPageShown)
  const [shown] = useState(() => new PageShown(isShown, outer))
  useLayoutEffect(() => shown.setOnTop(isShown), [shown, isShown])
  return (
    <NearestPageShown value={shown}>
      <section className={styles.layer} data-layer data-covered={isShown ? undefined : ''} {...rest} />
    </NearestPageShown>
  )
}
