import { filledText, flag, isRecord, list, number, oneOf, type JsonRecord } from '@/common/tools/read'
import { readHeaderText, type HeaderTextProps } from '../header/readHeaderText'
import { readScreenPart } from '../readScreenPart'
import { readTarget, type Target } from '../readTarget'

export interface Banner {
  readonly image: string
  /** Says what it shows to those who don't see it. */
  readonly name?: string
  /** Shows behind the slider while this banner does. */
  readonly background: string
  /** At both sides, in pixels. */
  readonly padding: number
  readonly radius: number
  /** Height over width, so that nothing moves when the picture comes. A slider has a height of its own. */
  readonly ratio?: number
  readonly target?: Target
}

export interface BannerGroupProps {
  readonly items: readonly Banner[]
  /** Around all of them, in pixels. */
  readonly padding: number
}

const designs = ['swiper', 'tinder', 'stack', 'custom'] as const

export interface BannerSliderProps {
  readonly items: readonly Banner[]
  /** "pages" have marks that say which one shows; the others go round without end. */
  readonly design: 'pages' | (typeof designs)[number]
  /** Milliseconds that each banner stays. Without it they only move under a finger. */
  readonly stay?: number
  /** Milliseconds that it takes to the next banner when they move by themselves. */
  readonly speed: number
  /** A part of the screen's height, 1 for the whole; by default half the slider's width. */
  readonly height?: number
  /** Says "2/5" instead of marking the page. */
  readonly showNumber: boolean
  readonly backdrop?: 'sharp' | 'blurred'
  readonly title?: HeaderTextProps
  /** Pixels above the banners, through which the backdrop shows. */
  readonly upHeight: number
}

/** The title's part of the screen's height. */
const TITLE_HEIGHT = 0.12

/** Quicker than this, banners would jump. */
const MIN_DURATION = 300

export interface BannersProps {
  readonly slider?: BannerSliderProps
  readonly group?: BannerGroupProps
}

/** Without a picture there is nothing to show. */
export function readBanners(entry: JsonRecord): BannersProps | undefined {
  const isSlider = entry.isSlider === true
  const design = isSlider ? (oneOf(entry.design, designs) ?? 'pages') : undefined
  const radius = number(entry.radius)
  const padding = number(entry.padding)
  const items = list(entry.items)
    .filter(isRecord)
    .flatMap((item): Banner | never[] => {
      const image = filledText(item.image)
      if (!image) return []
      return {
        image,
        name: filledText(item.name),
        background: filledText(item.background) ?? image,
        padding: number(item.padding) ?? (design === 'pages' ? (padding ?? 0) : 10),
        radius: number(item.radius) ?? (isSlider ? (radius ?? 6) : 0),
        ratio: number(item.ratio),
        target: readTarget(item),
      }
    })
  if (items.length === 0) return undefined
  if (!design) return { group: { items, padding: padding ?? 10 } }

  const hasBackdrop = flag(entry.showBackground)
  return {
    slider: {
      items,
      design,
      ...readPace(entry, design),
      height: readScreenPart(entry.height),
      showNumber: flag(entry.showNumber) ?? false,
      backdrop: hasBackdrop ? (flag(entry.isBlur) ? 'blurred' : 'sharp') : undefined,
      // The entry's height, padding and radius are those of the banners.
      title: filledText(entry.title)
        ? readHeaderText({ ...entry, height: TITLE_HEIGHT, padding: undefined, radius: undefined })
        : undefined,
      upHeight: number(entry.upHeight) ?? 0,
    },
  }
}

/** `intervalTime` is in seconds and says how long a page stays. In the other designs it is the way to the next banner. */
function readPace(
  entry: JsonRecord,
  design: BannerSliderProps['design'],
): Pick<BannerSliderProps, 'stay' | 'speed'> {
  const interval = number(entry.intervalTime) ?? 3
  const isPlaying = flag(entry.autoPlay)
  if (design !== 'pages')
    return { stay: isPlaying ? 3000 : undefined, speed: Math.max(interval, MIN_DURATION) }
  return {
    stay: isPlaying && entry.design === 'default' ? Math.max(interval, 1) * 1000 : undefined,
    speed: 1000,
  }
}
