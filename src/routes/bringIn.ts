import { prefersStillness } from '@/common/tools/screen'
import { growOut, shrinkBack } from './growOut'
import type { PageStyle } from './Navigator'

export interface Move {
  /** Of the page that comes, or of the one that closes. */
  style: PageStyle
  from?: Element | undefined
  isBack: boolean
}

/** The easing of the animation: how things come to rest. */
export const pageCurve = 'cubic-bezier(0.2, 0.9, 0.3, 1)'

/** Where the page that comes sets out from. */
const starts: Partial<Record<PageStyle, string>> = {
  page: '0 24px',
  slide: 'calc(var(--way) * 48px)',
  dialog: '0 96px',
  fade: 'none',
}

/** The last bit of a page's way. What a closed page uncovers has not been away; only a slide leads back as it came. */
export function bringIn(view: Element | null | undefined, { style, from, isBack }: Move) {
  if (from && view && !prefersStillness()) return isBack ? shrinkBack(from) : growOut(view, from)
  const start = isBack ? style === 'slide' && 'calc(var(--way) * -48px)' : starts[style]
  if (!start || prefersStillness()) return
  // It can be read from its first frame on.
  view?.animate({ translate: [start, 'none'], opacity: [0.4, 1] }, { duration: 250, easing: pageCurve })
}
