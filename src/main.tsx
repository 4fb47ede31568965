import { createRoot } from 'react-dom/client'
import { App } from '@/app/App'
import { autoHideKeyboard } from '@/app/autoHideKeyboard'
import { followBack } from '@/app/back/followBack'
import { ignoreLateTaps } from '@/app/ignoreLateTaps'
import { lockPortrait } from '@/app/lockPortrait'
import { followSettings } from '@/app/followSettings'
import { logScreens } from '@/app/logScreens'
import { StartGate } from '@/app/start/StartGate'
import { StartUp } from '@/app/start/StartUp'
import { keepTabs } from '@/app/tabs/keepTabs'
import { serverSettings } from '@/common/config'
import { printLog } from '@/common/log'
import { createModels } from '@/models/Models'
import { rootNavigator } from '@/routes'
import { setAppConfig } from '@/services/setAppConfig'
import '@/widgets/common/styles.css'

printLog('[main] ============== main START ==============')
void lockPortrait()
setAppConfig(serverSettings)
const models = createModels()
const startUp = new StartUp(models)
void startUp.load().then(followBack)
followSettings(models.app)
keepTabs(models.app)
logScreens()
autoHideKeyboard()
ignoreLateTaps()
void rootNavigator.push(() => <StartGate startUp={startUp} />)
createRoot(document.getElementById('root')!).render(<App models={models} />)
