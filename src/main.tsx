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
// The fonts set out now, not with the first words that need them.
for (const name of ['Montserrat', 'Raleway']) void document.fonts.load(`1em "${name} Variable"`)
void models.app.ready.then(() => import('@/app/showApp')).then(({ showApp }) => showApp(models, appConfig))
