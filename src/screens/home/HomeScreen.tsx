import { observer } from 'mobx-react-lite'
import { advancedSettings } from '@/common/config'
import { printLog } from '@/common/log'
import { useModels } from '@/models/useModels'
import { useAfterFirstLayout } from '@/routes'
import { Spinner } from '@/widgets/common/Spinner'
import { HomeLayout } from '@/widgets/home/HomeLayout'
import { followAppLinks } from './followAppLinks'

/** The first tab: the home page as the shop's configuration lays it out. */
const HomeScreen = observer(function HomeScreen() {
  const { app, cart, user } = useModels()

  useAfterFirstLayout(() => {
    followAppLinks()
    const cookie = user.user?.cookie
    if (!cookie || !advancedSettings.EnableSyncCartFromWebsite) return
    cart
      .syncCartFromWebsite(cookie)
      .catch((error: unknown) => printLog(`[Home] no cart from the website: ${String(error)}`))
  })

  return app.appConfig ? <HomeLayout key={app.langCode} appConfig={app.appConfig} /> : <Spinner />
})

export default HomeScreen
