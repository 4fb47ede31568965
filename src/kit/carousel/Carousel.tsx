import {
  Children,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
  type ReactNode,
} from 'react'
import type SwiperType from 'swiper'
import { prefersStillness } from '@/common/tools/screen'
import { classes } from '../classes'
import { MadeAhead } from '../MadeAhead'
import styles from './Carousel.module.css'
import { SideArrow } from './SideArrow'
import { useMotion } from './useMotion'
import { useSwiper } from './useSwiper'

interface CarouselProps {
  children: ReactNode
  /** Says what it shows to those who don't see it. */
  label?: string | undefined
  /** The item that is shown; by default the first one. Another number moves there. */
  shown?: number
  /** Called when another item is shown, by whatever moved it. */
  onShow?: (index: number) => void
  /**
   * Follows pages under the finger: 1.5 is halfway between the second and the third page, and `duration` says in how
   * many milliseconds they move there. Not for a `loop`.
   */
  onMove?: (page: number, duration: number) => void
  /** Between the items, in pixels. */
  gap?: number
  /** Beside the first and the last item, in pixels. */
  inset?: number
  /** The shown item stands in the middle, not at the start. */
  centered?: boolean
  /** The first item follows the last one. */
  loop?: boolean
  /** Moves up and down. It needs a height. */
  vertical?: boolean
  /** Moves on by itself after so many milliseconds. */
  autoPlay?: number | undefined
  /** Milliseconds from one item to the next when it moves by itself. */
  speed?: number
  /** Only the items beside the shown one are rendered: for whole pages. */
  sparing?: boolean
  /**
   * A class for the items, whose look may depend on `--away`: 0 for the shown item, 1 for the next one, -1 for the one
   * before, and all between while they move. There must be no `gap`.
   */
  itemClass?: string | undefined
  /** May set `--item`, the width of an item with its gap: a length, or a part of the carousel. By default it fills it. */
  className?: string | undefined
}

/** Milliseconds from one item to the next after a swipe. */
const SLIDE_DURATION = 400

/** With fewer items there would be none left to follow the last one while it moves. */
const MIN_ITEMS_IN_LOOP = 6

/**
 * Items side by side, of which one is shown, or a few. The first frame stands without the code that moves them, which
 * comes when the browser has nothing else to do.
 */
export function Carousel({
  children,
  label,
  shown: wanted = 0,
  onShow,
  onMove,
  gap = 0,
  inset = 0,
  centered = false,
  loop = false,
  vertical = false,
  autoPlay,
  speed = SLIDE_DURATION,
  sparing,
  itemClass,
  className,
}: CarouselProps) {
  const view = useRef<HTMLDivElement>(null)
  const swiper = useRef<SwiperType>(undefined)
  const given = useMemo(() => Children.toArray(children), [children])
  const count = given.length
  const rounds = loop && count > 1 ? Math.ceil(MIN_ITEMS_IN_LOOP / count) : 1
  const Swiper = useSwiper(count > 1)
  const places = rounds * count
  /** Where the shown item stands, which in a loop of few items may be each of its copies. */
  const [place, setPlace] = useState(wanted)
  const shown = rounds > 1 ? place % count : Math.max(0, Math.min(place, count - 1))
  const [first, setFirst] = useState(wanted)

  const follow = useEffectEvent((next: number) => {
    if (next === place) return
    setPlace(next)
    if (next % count !== shown) onShow?.(next % count)
  })
  const tellMove = useEffectEvent((page: number, duration: number) => onMove?.(page, duration))
  const startAt = useEffectEvent(() => place)

  const { dir } = document
  const hasDepth = itemClass !== undefined
  useLayoutEffect(() => {
    if (!Swiper || !view.current) return
    let duration = 0
    const move = ({ slides, progress }: SwiperType) => {
      tellMove(progress * (count - 1), duration)
      if (!hasDepth) return
      for (const slide of slides) {
        const away = -(slide.progress ?? 0)
        slide.style.setProperty('--away', String(away))
        slide.style.zIndex = String(depthAt(away))
        slide.style.transitionDuration = `${duration}ms`
      }
    }
    const made = new Swiper(view.current, {
      wrapperClass: styles.items,
      slideClass: styles.item,
      direction: vertical ? 'vertical' : 'horizontal',
      slidesPerView: 'auto',
      initialSlide: startAt(),
      centeredSlides: centered,
      loop,
      speed: prefersStillness() ? 0 : SLIDE_DURATION,
      longSwipesRatio: 0.3,
      watchSlidesProgress: hasDepth,
      // With each picture that arrives it would measure anew, and forget the finger.
      lazyPreload: false,
      on: {
        slideChange: ({ realIndex }) => follow(realIndex),
        setTransition: (_, ms) => void (duration = ms),
        setTranslate: move,
        init: move,
        loopFix: move,
      },
    })
    swiper.current = made
    return () => {
      swiper.current = undefined
      made.destroy()
    }
  }, [Swiper, count, centered, loop, vertical, hasDepth, dir])

  const show = (index: number) => {
    if (loop) swiper.current?.slideToLoop(index)
    else swiper.current?.slideTo(index)
  }
  const showWanted = useEffectEvent(() => {
    if (wanted === shown) return
    if (swiper.current) return show(wanted)
    // The code that moves the carousel hasn't loaded yet, so the item shows without an animation.
    setFirst(wanted)
    setPlace(wanted)
  })
  useEffect(() => showWanted(), [wanted])

  useMotion(
    view,
    autoPlay !== undefined &&
      Swiper !== undefined &&
      (() => {
        const timer = setInterval(() => {
          if (swiper.current?.isEnd && !loop) swiper.current.slideTo(0, 0)
          else swiper.current?.slideNext(speed)
        }, autoPlay)
        return () => clearInterval(timer)
      }),
  )

  const isNear = (index: number) => {
    const steps = Math.abs(index - shown)
    return Math.min(steps, loop ? count - steps : steps) <= (Swiper ? 2 : 0)
  }
  // A screen reader hears each item once, in the copy that is nearest to the shown item. Of two items in the middle of
  // the view, one shows on both sides.
  const heard = Math.max(count, centered ? 3 : 0)
  const isCopy = (index: number) =>
    rounds > 1 && (index - place + Math.floor((heard - 1) / 2) + places) % places >= heard
  return (
    <section
      aria-label={label}
      className={classes(styles.frame, vertical && styles.vertical, centered && styles.centered, className)}
      style={{ '--gap': `${gap}px`, '--inset': `${inset}px`, '--first': first }}
    >
      <div
        ref={view}
        className={styles.view}
        onPointerDownCapture={({ target }) => {
          if (swiper.current)
            swiper.current.allowTouchMove = !scrollsSideways(target as Element, view.current)
        }}
      >
        <div className={styles.items}>
          {Array.from({ length: places }, (_, i) => (
            <div
              // oxlint-disable-next-line react/no-array-index-key -- a loop of few items shows them twice
              key={i}
              className={classes(styles.item, itemClass)}
              inert={isCopy(i)}
              style={hasDepth ? { '--away': i - first, zIndex: depthAt(i - first) } : undefined}
              onFocus={({ target }) => target.matches(':focus-visible') && i !== place && show(i)}
            >
              <MadeAhead value={i !== first && isNear(i % count)}>
                {(!sparing || isNear(i % count)) && given[i % count]}
              </MadeAhead>
            </div>
          ))}
        </div>
      </div>
      {Swiper && !vertical && (
        <>
          {(loop || shown > 0) && <SideArrow side="before" onClick={() => swiper.current?.slidePrev()} />}
          {(loop || shown < count - 1) && (
            <SideArrow side="after" onClick={() => swiper.current?.slideNext()} />
          )}
        </>
      )}
    </section>
  )
}

/** Whether a finger there scrolls something within the item, such as a wide table: then the items stay. */
function scrollsSideways(touched: Element, view: Element | null): boolean {
  for (let part: Element | null = touched; part && part !== view; part = part.parentElement)
    if (part.scrollWidth > part.clientWidth && /auto|scroll/.test(getComputedStyle(part).overflowX))
      return true
  return false
}

/** The nearer an item is to the shown one, the higher it lies. */
const depthAt = (away: number) => -Math.abs(Math.round(away))
