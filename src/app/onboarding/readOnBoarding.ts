import { shopName } from '@/common/config'
import { filledText, isRecord, list, text } from '@/common/tools/read'
import type { LayoutEntry } from '@/models/LayoutConfig'

export interface OnBoardingPage {
  readonly title: string
  readonly desc: string
  readonly image?: string | undefined
  /** Hex colour; the liquid pages have one each. */
  readonly background?: string | undefined
}

/** Shown when the shop's configuration brings no pages of its own. */
const onBoardingData: readonly OnBoardingPage[] = [
  {
    title: `Welcome to ${shopName}`,
    image: 'assets/images/onboarding-delivery.png',
    desc: `${shopName} is on the way to serve you.`,
  },
  {
    title: 'Connect Surrounding World',
    image: 'assets/images/onboarding-upload.png',
    desc: 'See all things happening around you just by a click in your phone. Fast, convenient and clean.',
  },
  {
    title: "Let's Get Started",
    image: 'assets/images/onboarding-order-completed.png',
    desc: "Waiting no more, let's see what we get!",
  },
]

export interface OnBoarding {
  /** Coloured pages that flow over each other, in place of a slider. */
  readonly isLiquid: boolean
  readonly pages: readonly OnBoardingPage[]
}

export function readOnBoarding(entry: LayoutEntry | undefined): OnBoarding {
  if (!entry) return { isLiquid: false, pages: onBoardingData }
  const pages = list(entry.data)
    .filter(isRecord)
    .map((page) => ({
      title: text(page.title) ?? '',
      desc: text(page.desc) ?? '',
      image: filledText(page.image),
      background: filledText(page.background),
    }))
  return { isLiquid: entry.layout === 'liquid', pages }
}
