import { serverSettings } from '@/common/config'
import { printLog } from '@/common/log'
import { createModels } from '@/models/Models'
import { setAppConfig } from '@/services/setAppConfig'
import '@/kit/styles.css'

printLog('[main] ============== main START ==============')
setAppConfig(serverSettings)
const models = createModels()
// The shop is asked first: the views, the larger part of the app, are still on their way and long in starting.
const appConfig = models.app.loadAppConfig()
void models.app.ready.then(() => import('@/app/showApp')).then(({ showApp }) => showApp(models, appConfig))
