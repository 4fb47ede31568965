import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { parseEnv } from 'node:util'
import { loadEnv, type UserConfig } from 'vite'
import { isPriceExample } from '../src/common/config/readCurrency.ts'

/**
 * Chooses whose settings the app is built with: those of the shop that `.env.local` names, or the demo shop's. Tests
 * sign in, order and change things, so they never see another shop than the demo one.
 */
export function shopSettings(mode: string, folder = process.cwd()): Pick<UserConfig, 'envDir' | 'base'> {
  const own = loadEnv(mode, folder, 'VITE_')
  if (mode !== 'test' && (own['VITE_CONSUMER_KEY'] || own['VITE_SHOP_URL'])) {
    const mistakes = findMistakes(own, join(folder, 'public'))
    if (mistakes.length > 0) throw new Error(`The app can't be built like this:\n- ${mistakes.join('\n- ')}`)
    return { envDir: folder, base: withSlashes(own['VITE_APP_FOLDER']) }
  }
  // Environment variables override every file.
  for (const name of Object.keys(own)) Reflect.deleteProperty(process.env, name)
  Object.assign(process.env, parseEnv(readFileSync(join(folder, '.env.test'), 'utf8')))
  return { envDir: false }
}

/** `app` is "/app/". */
function withSlashes(folder = ''): string {
  return `/${folder}/`.replace(/\/+/g, '/')
}

/** The settings that the app for shoppers is built with. */
export function builtSettings(): Record<string, string> {
  const { envDir = false } = shopSettings('production')
  return loadEnv('production', envDir, 'VITE_')
}

/** What is wrong with an owner's settings, each in a sentence. */
export function findMistakes(settings: Record<string, string>, publicFolder: string): string[] {
  const missing = ['VITE_CONSUMER_KEY', 'VITE_CONSUMER_SECRET']
    .filter((name) => !settings[name])
    .map((name) => `${name} is missing. The README says how to make it.`)
  const addresses = Object.entries(settings)
    .filter(([name]) => name.endsWith('_URL') && name !== 'VITE_CONFIG_URL')
    .map(([name, value]) => mistakeOfAddress(name, value))
  const type = settings['VITE_SHOP_TYPE'] ?? ''
  const color = settings['VITE_MAIN_COLOR'] ?? ''
  const price = settings['VITE_PRICE_FORMAT'] ?? ''
  return [
    ...missing,
    ...addresses,
    ['woo', 'dokan', 'wcfm'].includes(type) ? '' : `VITE_SHOP_TYPE is "${type}", and not woo, dokan or wcfm.`,
    /^([\da-f]{6})?$/i.test(color)
      ? ''
      : `VITE_MAIN_COLOR is "${color}": it must be six hex digits, such as 0E7C7B.`,
    mistakeOfCurrency(settings['VITE_CURRENCY'] ?? ''),
    price === '' || isPriceExample(price)
      ? ''
      : `VITE_PRICE_FORMAT is "${price}": it must show a price of 0 with its currency, such as $0.00 or 0 AED.`,
    ...mistakesOfLayouts(settings['VITE_CONFIG_URL'] ?? '', publicFolder),
  ].filter(Boolean)
}

function mistakeOfAddress(name: string, value: string): string {
  if (value === '' || value.startsWith('/') || value.startsWith('https://')) return ''
  if (!value.startsWith('http://')) return `${name} is "${value}": it must begin with "https://".`
  const isThisComputer = /^http:\/\/(localhost|127\.0\.0\.1|\[::1\])([:/]|$)/.test(value)
  return isThisComputer
    ? ''
    : `${name} is "${value}": over plain http anybody on the way can read along. It must begin with "https://".`
}

function mistakeOfCurrency(code: string): string {
  const isKnown = Intl.supportedValuesOf('currency').includes(code)
  return isKnown ? '' : `VITE_CURRENCY is "${code}": it must be a code of three letters, such as USD.`
}

/** A layout on the web is read when the app starts; one that is built in can be read now. */
function mistakesOfLayouts(location: string, publicFolder: string): string[] {
  if (location.startsWith('/') || location.startsWith('http')) {
    return [mistakeOfAddress('VITE_CONFIG_URL', location)]
  }
  if (!existsSync(join(publicFolder, location))) {
    return [`VITE_CONFIG_URL is "${location}", and there is no such file in public/.`]
  }
  // Those of the other languages stand beside it.
  const folder = join(publicFolder, dirname(location))
  const layouts = readdirSync(folder).filter((name) => /^config_.*\.json$/.test(name))
  return layouts.map((name) => mistakeOfLayout(join(folder, name)))
}

function mistakeOfLayout(file: string): string {
  try {
    const layout: unknown = JSON.parse(readFileSync(file, 'utf8'))
    const isWhole = typeof layout === 'object' && layout && 'Setting' in layout && 'TabBar' in layout
    return isWhole ? '' : `${file} needs "Setting" and "TabBar": docs/layout.md tells what they hold.`
  } catch (error) {
    return `${file} is no JSON: ${error instanceof Error ? error.message : String(error)}`
  }
}
