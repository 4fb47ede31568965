import { expect, it, vi } from 'vitest'
import type { SettingsChanges } from '../config/changeSettings'
import { withSettings } from '../config/withSettings'
import { platform } from '../platform'
import { followWish, wantMessages } from './messageWish'
import { phoneToken } from './phoneToken'

/** What the phone was asked for. */
const asked: string[] = []
const { messaging } = vi.hoisted(() => ({ messaging: { getToken: vi.fn(), deleteToken: vi.fn() } }))
vi.mock('@capacitor/core', () => ({ registerPlugin: () => messaging }))
messaging.getToken.mockImplementation(async () => asked.push('token') && { token: 'phone' })
messaging.deleteToken.mockImplementation(async () => void asked.push('no token'))
vi.stubGlobal('plugins', {
  OneSignal: {
    Notifications: { getPermissionAsync: async () => true },
    User: { pushSubscription: { optIn: () => asked.push('opt in'), optOut: () => asked.push('opt out') } },
  },
})

const firebase = { advancedSettings: { EnableFirebase: true }, cloudSettings: { demoUrl: '' } }
const oneSignal = {
  advancedSettings: { EnableFirebase: false },
  oneSignalSettings: { enable: true, appID: 'shop' },
}

it.each<[string, SettingsChanges, off: string, on: string]>([
  ['Firebase', firebase, 'no token', 'token'],
  ['OneSignal', oneSignal, 'opt out', 'opt in'],
])('has %s send nothing to whoever wants no messages', async (_, settings, off, on) => {
  platform.isDevice = true
  asked.length = 0
  await withSettings(settings, async () => {
    await wantMessages(false)
    // The next start.
    await followWish()
    expect([await phoneToken(), asked]).toEqual([undefined, [off, off]])
    await wantMessages(true)
    expect(asked).toEqual([off, off, on])
  })
})
