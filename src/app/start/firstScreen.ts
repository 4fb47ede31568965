export type FirstScreen = 'failed' | 'onboarding' | 'login' | 'tabs'

export interface StartFacts {
  /** The layout configuration is there. */
  hasConfig: boolean
  /** The build is for the web, which has no onboarding. */
  isWeb: boolean
  onBoardingPages: number
  /** A link or a reload asks for one of the app's pages, and nothing comes before it. */
  asksForPage: boolean
  /** Onboarding shows at the first start only; else at each. */
  showsOnce: boolean
  seen: boolean
  /** The shop is for signed-in shoppers only, and nobody is. */
  mustSignIn: boolean
}

/** Where the splash leads. */
export function firstScreen(facts: StartFacts): FirstScreen {
  if (!facts.hasConfig) return 'failed'
  const isNew = !(facts.seen && facts.showsOnce) && !facts.asksForPage
  if (isNew && !facts.isWeb && facts.onBoardingPages > 0) return 'onboarding'
  return facts.mustSignIn ? 'login' : 'tabs'
}
