import { observer } from 'mobx-react-lite'
import { useDeferredValue } from 'react'
import { useModels } from '@/models/useModels'
import { Spinner } from '@/kit/Spinner'
import { HomeLayout } from '@/widgets/home/HomeLayout'

/** The first tab: the home page as the shop's configuration lays it out. */
export default observer(function HomeScreen() {
  const { app } = useModels()

  // Deferred, so that the settings page, where the language is chosen, redraws first.
  const language = useDeferredValue(app.langCode)
  return app.layout.appConfig ? <HomeLayout key={language} appConfig={app.layout.appConfig} /> : <Spinner />
})
