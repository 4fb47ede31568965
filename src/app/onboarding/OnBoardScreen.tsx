import { text } from '@/common/tools/read'
import { useModels } from '@/models/useModels'
import { IntroSlider } from './IntroSlider'
import { LiquidSwipe } from './LiquidSwipe'
import { onBoardingPages, type OnBoardingPage } from './onBoardingPages'

export interface OnBoardingProps {
  pages: readonly OnBoardingPage[]
  onDone: () => void
}

/** What a new shopper sees first. */
export default function OnBoardScreen({ onDone }: { onDone: () => void }) {
  const { appConfig } = useModels().app
  const Layout = text(appConfig?.OnBoarding?.layout) === 'liquid' ? LiquidSwipe : IntroSlider
  return <Layout pages={onBoardingPages(appConfig)} onDone={onDone} />
}
