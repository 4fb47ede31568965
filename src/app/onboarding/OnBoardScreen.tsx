import { observer } from 'mobx-react-lite'
import { useModels } from '@/models/useModels'
import { IntroSlider } from './IntroSlider'
import { LiquidSwipe } from './LiquidSwipe'
import { type OnBoardingPage, readOnBoarding } from './readOnBoarding'

export interface OnBoardingProps {
  pages: readonly OnBoardingPage[]
  onDone: () => void
}

/** What a new shopper sees first. */
export default observer(function OnBoardScreen({ onDone }: { onDone: () => void }) {
  const { isLiquid, pages } = readOnBoarding(useModels().app)
  const Layout = isLiquid ? LiquidSwipe : IntroSlider
  return <Layout pages={pages} onDone={onDone} />
})
