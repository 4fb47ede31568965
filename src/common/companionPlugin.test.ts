/*
 * Checks when the app asks the shop for its home page, by what the last start left behind, the
 * settings and the kind of build.
 */
import { expect, test, vi } from 'vitest'
import { asksForHomePage } from './companionPlugin'
import { withSettings } from './config/withSettings'
import { HOUR } from './tools/milliseconds'

const builtWithout = { serverSettings: { lacksPlugin: true } }

// The pause is 6 hours, so 1 hour is too short and 24 are enough. With no time stored, 0 stands in
// and the pause is long over.
test.each([
  ['asked', 'at a first visit', {}, {}],
  ['not asked', 'where the build found no plugin', {}, builtWithout],
  ['asked', 'where the plugin has come since', { lacksPlugin: false }, builtWithout],
  ['not asked', 'where the plugin has gone since', { lacksPlugin: true }, {}],
  ['not asked', 'an hour after it had none', { lackedHomePageAt: Date.now() - HOUR }, {}],
  ['asked', 'a day after it had none', { lackedHomePageAt: Date.now() - 24 * HOUR }, {}],
  ['not asked', 'where the settings say so', {}, { advancedSettings: { isCaching: false } }],
  ['not asked', 'by a build for the web', {}, {}, 'true'],
])('the shop is %s for its home page %s', async (answer, _, lastStart, settings, isWeb = '') => {
  // Whatever key is read, the answer is this row's record.
  vi.stubGlobal('localStorage', { getItem: () => JSON.stringify(lastStart) })
  vi.stubEnv('VITE_IS_WEB', isWeb)
  expect(await withSettings(settings, asksForHomePage)).toBe(answer === 'asked')
})
