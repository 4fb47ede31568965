import { shopName } from '@/common/config'
import { filledText, isRecord, list, text } from '@/common/tools/read'
import { S } from '@/messages/S'
import type { LayoutConfig } from '@/models/LayoutConfig'

export interface OnBoardingPage {
  readonly title: string
  readonly desc: string
  readonly image?: string | undefined
  /** Hex colour; the liquid pages have one each. */
  readonly background?: string | undefined
}

/** What a screen reader says when another page shows: the focus stays on the button that leads on. */
export function wordsOf(page: OnBoardingPage | undefined): string | undefined {
  return page && `${page.title}\n${page.desc}`
}

/** Shown when the shop's configuration brings no pages of its own. */
const usualPages = (hasAccounts: boolean): readonly OnBoardingPage[] => [
  {
    title: S.welcomeTo(shopName),
    image: 'assets/images/onboarding-delivery.png',
    desc: S.welcomeToText,
  },
  {
    title: S.findYourThings,
    image: 'assets/images/onboarding-upload.png',
    desc: S.findYourThingsText,
  },
  {
    title: S.readyToStart,
    image: 'assets/images/onboarding-order-completed.png',
    desc: hasAccounts ? S.readyToStartText : '',
  },
]

interface OnBoarding {
  /** Coloured pages that flow over each other, in place of a slider. */
  readonly isLiquid: boolean
  readonly pages: readonly OnBoardingPage[]
}

export function readOnBoarding(
  { OnBoarding: entry }: Pick<LayoutConfig, 'OnBoarding'>,
  lacksPlugin: boolean,
): OnBoarding {
  if (!entry) return { isLiquid: false, pages: usualPages(!lacksPlugin) }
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
