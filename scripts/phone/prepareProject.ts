import { readdirSync, rmSync } from 'node:fs'
import { join } from 'node:path'
import { builtSettings } from '../shop/shopSettings.ts'
import { guardBrowser } from './guardBrowser.ts'
import { prepareAndroid } from './prepareAndroid.ts'
import { prepareIos } from './prepareIos.ts'
import { preparePage } from './preparePage.ts'

/** Where Capacitor copies the built app to. */
const copies = { android: 'android/app/src/main/assets/public', ios: 'ios/App/App/public' }

// Capacitor runs this after each copy, also for a new project, and for "web", where there is nothing to do.
const { CAPACITOR_PLATFORM_NAME: platform, CAPACITOR_CONFIG = '' } = process.env
if (platform === 'android' || platform === 'ios') {
  const { appId, appName }: { appId: string; appName: string } = JSON.parse(CAPACITOR_CONFIG)
  const env = builtSettings()
  const phone = { env, id: appId, name: appName }
  if (platform === 'ios') await prepareIos('ios', phone)
  else {
    await prepareAndroid('android', phone)
    guardBrowser()
  }

  const files = copies[platform]
  // Only web servers send packed files.
  for (const file of readdirSync(files, { recursive: true, encoding: 'utf8' }))
    if (file.endsWith('.br')) rmSync(join(files, file))
  preparePage(files, platform, env)
}
