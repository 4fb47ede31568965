import { serverSettings } from '@/common/config'
import { printLog } from '@/common/log'
import { createModels } from '@/models/Models'
import { setAppConfig } from '@/services/setAppConfig'
import '@/kit/styles.css'

printLog('[main] ============== main START ==============')
setAppConfig(serverSettings)
const models = createModels()
// Ask the shop first: the views are the larger part of the app, and still have to load.
const appConfig = models.app.loadAppConfig()
// Load the fonts now, not when the first text needs them.
for (const name of ['Montserrat', 'Raleway']) void document.fonts.load(`1em "${name} Variable"`)
void models.app.ready.then(() => import('@/app/showApp')).then(({ showApp }) => showApp(models, appConfig))
