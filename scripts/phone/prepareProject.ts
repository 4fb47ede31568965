import { builtSettings } from '../shopSettings.ts'
import { prepareAndroid } from './prepareAndroid.ts'
import { prepareIos } from './prepareIos.ts'

// Capacitor runs this when it has copied the built app into a phone project, also into a new one.
const { CAPACITOR_PLATFORM_NAME: platform = '', CAPACITOR_CONFIG = '' } = process.env
const { appId, appName }: { appId: string; appName: string } = JSON.parse(CAPACITOR_CONFIG)
const phone = { env: builtSettings(), id: appId, name: appName }
await (platform === 'ios' ? prepareIos('ios', phone) : prepareAndroid('android', phone))
