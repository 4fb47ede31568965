import { observer } from 'mobx-react-lite'
import { useState } from 'react'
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
  const { app } = useModels()
  // The shopper reads to the end what has begun, also when the shop answers meanwhile that its pages are others.
  const [appConfig] = useState(app.layout.appConfig)
  const { isLiquid, pages } = readOnBoarding(appConfig ?? {}, app.lacksPlugin)
  const Layout = isLiquid ? LiquidSwipe : IntroSlider
  return <Layout pages={pages} onDone={onDone} />
})
