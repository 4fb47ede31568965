import { observer } from 'mobx-react-lite'
import { useRef, useState, type CSSProperties, type PointerEvent } from 'react'
import { HexColor } from '@/common/tools/HexColor'
import { prefersStillness } from '@/common/tools/screen'
import { textDirection } from '@/messages/locale'
import { S } from '@/messages/S'
import { Button } from '@/kit/Button'
import { Icon } from '@/kit/Icon'
import { readableOn } from '@/kit/theme'
import { useTold } from '@/kit/useTold'
import styles from './LiquidSwipe.module.css'
import type { OnBoardingProps } from './OnBoardScreen'
import { wordsOf, type OnBoardingPage } from './readOnBoarding'
import { wavePath } from './wave'

/** How far a finger has to go for a whole page. */
const SWIPE_DISTANCE = 200

/** Coloured pages, each flooding the one before it from where reading ends, round and round. */
export const LiquidSwipe = observer(function LiquidSwipe({ pages, onDone }: OnBoardingProps) {
  // The whole part is the page that shows; the fraction tells how far the next one has flooded it.
  const [place, setPlace] = useState(0)
  const [y, setY] = useState(innerHeight / 2)
  const isMirrored = textDirection() === 'rtl'
  const drag = useRef<{ x: number; from: number }>(undefined)
  const frame = useRef(0)

  const flowTo = (target: number) => {
    const start = performance.now()
    const flow = (now: number) => {
      const part = prefersStillness() ? 1 : Math.min(1, (now - start) / 600)
      setPlace(place + (target - place) * (1 - (1 - part) ** 3))
      if (part < 1) frame.current = requestAnimationFrame(flow)
    }
    cancelAnimationFrame(frame.current)
    frame.current = requestAnimationFrame(flow)
  }
  const hold = ({ clientX, clientY }: PointerEvent) => {
    cancelAnimationFrame(frame.current)
    drag.current = { x: clientX, from: Math.round(place) }
    setY(clientY)
  }
  const pull = ({ clientX, clientY }: PointerEvent) => {
    if (!drag.current) return
    const way = ((drag.current.x - clientX) / SWIPE_DISTANCE) * (isMirrored ? -1 : 1)
    setPlace(drag.current.from + Math.max(-1, Math.min(1, way)))
    setY(clientY)
  }
  const release = () => {
    if (!drag.current) return
    const way = place - drag.current.from
    flowTo(drag.current.from + (Math.abs(way) > 0.25 ? Math.sign(way) : 0))
    drag.current = undefined
  }

  const pageAt = (at: number) => pages[((at % pages.length) + pages.length) % pages.length]
  const shown = Math.floor(place)
  const path = wavePath({ width: innerWidth, height: innerHeight, y, progress: place - shown, isMirrored })
  const current = pageAt(Math.round(place))
  const { background, color } = colorsOf(current)
  useTold(Math.round(place) !== 0 ? wordsOf(current) : undefined)
  return (
    <div
      className={styles.screen}
      onPointerDown={hold}
      onPointerMove={pull}
      onPointerUp={release}
      onPointerCancel={release}
    >
      <LiquidPage page={pageAt(shown)} isShown={place - shown < 0.5} />
      <LiquidPage page={pageAt(shown + 1)} isShown={place - shown >= 0.5} clip={`path('${path}')`} />
      <button
        type="button"
        className={styles.drop}
        aria-label={S.next}
        style={{ top: y, opacity: place === shown ? 1 : 0, color: colorsOf(pageAt(shown + 1)).color }}
        onClick={() => flowTo(shown + 1)}
      >
        <Icon name="arrow_left" />
      </button>
      <div className={styles.dots} data-drawn style={{ color }}>
        {pages.map((page) => (
          <i key={page.title} className={styles.dot} data-current={page === current} />
        ))}
      </div>
      <div className={styles.done} style={{ '--color-surface-2': color, '--color-text': background }}>
        <Button look="soft" size="s" onClick={onDone}>
          {S.done}
        </Button>
      </div>
    </div>
  )
})

/** A page's colour, and what is readable on it. */
function colorsOf(page: OnBoardingPage | undefined): CSSProperties {
  const background = HexColor(page?.background)
  return { background, color: readableOn(background) }
}

interface LiquidPageProps {
  page: OnBoardingPage | undefined
  isShown: boolean
  clip?: string
}

function LiquidPage({ page, isShown, clip }: LiquidPageProps) {
  return (
    <section inert={!isShown} className={styles.page} style={{ ...colorsOf(page), clipPath: clip }}>
      {page?.image && <img className={styles.picture} src={page.image} alt="" draggable={false} />}
      <div>
        <h1 dir="auto" className={styles.title}>
          {page?.title}
        </h1>
        <p dir="auto" className={styles.text}>
          {page?.desc}
        </p>
      </div>
    </section>
  )
}
