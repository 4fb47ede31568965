import { readdirSync, rmSync } from 'node:fs'
import { join } from 'node:path'
import { builtSettings } from '../shopSettings.ts'
import { guardBrowser } from './guardBrowser.ts'
import { prepareAndroid } from './prepareAndroid.ts'
import { prepareIos } from './prepareIos.ts'
import { preparePage } from './preparePage.ts'

// Capacitor runs this when it has copied the built app into a phone project, also into a new one.
const { CAPACITOR_PLATFORM_NAME: platform = '', CAPACITOR_CONFIG = '' } = process.env
const { appId, appName }: { appId: string; appName: string } = JSON.parse(CAPACITOR_CONFIG)
const env = builtSettings()
const phone = { env, id: appId, name: appName }
if (platform === 'ios') await prepareIos('ios', phone)
else {
  await prepareAndroid('android', phone)
  guardBrowser()
}

// Only web servers send packed files.
const files = platform === 'ios' ? 'ios/App/App/public' : 'android/app/src/main/assets/public'
for (const file of readdirSync(files, { recursive: true, encoding: 'utf8' }))
  if (file.endsWith('.br')) rmSync(join(files, file))

preparePage(files, platform === 'ios' ? 'ios' : 'android', env)
