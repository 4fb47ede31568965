// Before those of the views.
import '@/kit/styles.css'
import { createRoot } from 'react-dom/client'
import { idle } from '@/common/tools/idle'
import { onReturn } from '@/common/tools/onReturn'
import { persist } from '@/common/tools/persist'
import type { LayoutConfig } from '@/models/LayoutConfig'
import type { Models } from '@/models/Models'
import { rootNavigator } from '@/routes'
import { renewHourly } from '@/kit/page/renewHourly'
import { App } from './App'
import { autoHideKeyboard } from './autoHideKeyboard'
import { followBack } from './back/followBack'
import { dropCaret } from './dropCaret'
import { followNewBuild } from './followNewBuild'
import { followSettings } from './followSettings'
import { followTextSize } from './followTextSize'
import { ignoreLateTaps } from './ignoreLateTaps'
import { nextScreens } from './lazyScreen'
import { lockPortrait } from './lockPortrait'
import { logScreens } from './logScreens'
import { scrollByKeys } from './scrollByKeys'
import { StartGate } from './start/StartGate'
import { StartUp } from './start/StartUp'
import { keepTabs } from './tabs/keepTabs'

/** Opens the start page, and all that follows the shopper from there. */
export function showApp(models: Models, appConfig: Promise<LayoutConfig | undefined>) {
  void lockPortrait()
  const startUp = new StartUp(models)
  void startUp.load(appConfig).then(followBack)
  followNewBuild()
  followTextSize()
  followSettings(models.app)
  keepTabs(models.app.layout)
  logScreens()
  void nextScreens()
    .then(() => persist(() => import('./startRest')))
    .then(({ startRest }) => startRest(models))
  void idle().then(models.rating.countStart)
  // The shop may have ended the sign-in meanwhile.
  onReturn(() => void models.user.refreshOld())
  renewHourly(() => void models.app.loadCurrency())
  autoHideKeyboard()
  ignoreLateTaps()
  dropCaret()
  scrollByKeys()
  void rootNavigator.push(() => <StartGate startUp={startUp} />)
  createRoot(document.getElementById('root')!).render(<App models={models} startUp={startUp} />)
}
