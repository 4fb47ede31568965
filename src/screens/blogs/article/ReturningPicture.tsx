import { useEffect, useRef, type ReactNode, type Ref } from 'react'
import { usePageShown } from '@/kit/page/PageShown'
import styles from './ReturningPicture.module.css'

interface ReturningPictureProps {
  /** Gets the end of the picture, for a `PictureBar`. */
  edge: Ref<HTMLDivElement>
  /** Height over width of the picture. */
  ratio: number
  picture: ReactNode
  children: ReactNode
}

/** A picture that scrolls away over the words, and comes back as soon as the shopper scrolls up a little. */
export function ReturningPicture({ edge, ratio, picture, children }: ReturningPictureProps) {
  const before = useRef<HTMLDivElement>(null)
  const top = useRef<HTMLDivElement>(null)
  const isShown = usePageShown()

  // CSS moves the picture with the page and holds it at both ends of its way. It only has to begin where it is
  // whenever the direction changes.
  useEffect(() => {
    const scroller = top.current?.closest('[data-scroller]')
    if (!isShown || !scroller) return
    let last = scroller.scrollTop
    let wasUp = false
    const follow = () => {
      // iPhones scroll beyond both ends and spring back; that is no change of direction.
      const most = scroller.scrollHeight - scroller.clientHeight
      const now = Math.max(0, Math.min(scroller.scrollTop, most))
      const isUp = now < last
      if (now !== last && isUp !== wasUp) {
        before.current!.style.height = `${top.current!.offsetTop}px`
        wasUp = isUp
      }
      last = now
    }
    scroller.addEventListener('scroll', follow, { passive: true })
    return () => scroller.removeEventListener('scroll', follow)
  }, [isShown])

  return (
    <div className={styles.all} style={{ '--ratio': ratio }}>
      <div className={styles.way}>
        <div ref={before} />
        <div ref={top} className={styles.top}>
          {picture}
          <div ref={edge} />
        </div>
      </div>
      {children}
    </div>
  )
}
