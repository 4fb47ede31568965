import { useEffect, type ComponentProps } from 'react'
import { NearestPageShown, useOwnPageShown } from '@/kit/PageShown'
import styles from './Layer.module.css'
import { useTabbing } from './useTabbing'

interface Props extends ComponentProps<'section'> {
  /** False while another page or tab covers it. */
  isShown: boolean
}

/** A page or a tab. While it is covered it keeps all it had, out of sight and out of reach. */
export function Layer({ isShown, ...rest }: Props) {
  const isTabbing = useTabbing()
  useEffect(() => {
    const { activeElement } = document
    const isLeft = !isShown && activeElement?.closest('[data-covered]')
    if (isLeft && activeElement instanceof HTMLElement) activeElement.blur()
  }, [isShown])
  return (
    <NearestPageShown value={useOwnPageShown(isShown)}>
      <section
        className={styles.layer}
        data-layer
        data-covered={isShown ? undefined : ''}
        aria-hidden={!isShown}
        // Styles the whole page anew, which takes a slow phone 50 ms. Only the key "Tab" leads into covered pages.
        inert={!isShown && isTabbing}
        {...rest}
      />
    </NearestPageShown>
  )
}
