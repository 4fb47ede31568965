import { serverSettings } from '@/common/config'
import { printLog } from '@/common/log'
import { opensHome } from '@/common/opensHome'
import { pause } from '@/common/tools/pause'
import { setAppConfig } from '@/services/setAppConfig'
import { createModels } from '@/models/Models'

/** For so long, in milliseconds, the first page waits for its products. */
const MAX_WAIT = 250

globalThis.hasStarted = true
printLog('[main] ============== main START ==============')
setAppConfig(serverSettings)
const models = createModels()
// Ask the shop first: the views are the larger part of the app, and still have to load.
const { layout } = models.app
const appConfig = layout.loadAppConfig()
const products = appConfig.then((page) => {
  if (page && opensHome) return layout.products.loadFirst(page)
})
// Load the fonts now, not when the first text needs them: a phone would lay out the page twice, and show it later.
for (const name of ['Montserrat', 'Raleway']) void document.fonts.load(`1em "${name} Variable"`)
void models.app.ready
  .then(() => import('@/app/showApp').catch(() => globalThis.reopenPage?.()))
  .then(async (views) => {
    if (!views) return
    // To draw a page with its products takes half as long as to draw places for them first. It opens without them, too.
    await Promise.race([products, pause(MAX_WAIT)]).catch(() => undefined)
    views.showApp(models, appConfig)
  })
