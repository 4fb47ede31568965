import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { parseEnv } from 'node:util'
import { isPriceExample } from '../../src/common/config/readCurrency.ts'
import { mistakeOfPicture, mistakesOfLayout } from './mistakesOfLayout.ts'

/** How some settings must look, and the words for it. */
const forms: Readonly<Record<string, readonly [RegExp, string]>> = {
  VITE_SHOP_TYPE: [/^(woo|dokan|wcfm)$/, 'woo, dokan or wcfm'],
  VITE_MAIN_COLOR: [/^[\da-f]{6}$/i, 'six hex digits, such as 0E7C7B'],
  VITE_COUNTRY: [/^(?!UK)[A-Z]{2}$/, 'a code of two capital letters, such as DE or GB'],
  VITE_APP_FOLDER: [/^[\w/-]+$/, 'the name of a folder, such as app'],
  VITE_PRIVACY_PAGE: [/^\d+$/, 'a number, which the address shows when you edit the page (post=12)'],
  VITE_CHAT_ADMIN_EMAIL: [/^[^\s@]+@[^\s@]+$/, 'an e-mail address'],
  VITE_MAP_TILES_URL: [/(?=.*\{z\})(?=.*\{x\})(?=.*\{y\})/, 'an address with {z}, {x} and {y} in it'],
  VITE_MAP_START: [/^-?[\d.]+, *-?[\d.]+$/, 'a latitude and a longitude, such as 25.27,55.30'],
  VITE_SHOP_PHONE: [/^\+?[\d ()/.-]+$/, 'a phone number, such as +49 30 1234567'],
  VITE_ONESIGNAL_APP_ID: [
    /^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/i,
    'the "App ID" from OneSignal, with four hyphens',
  ],
  VITE_FIREBASE_PROJECT_ID: [/^[a-z][a-z\d-]+$/, 'the "Project ID" from Firebase, such as my-shop-1a2b3'],
  VITE_APP_STORE_ID: [/^\d+$/, 'a number, such as 1234567890'],
  VITE_ANDROID_ID: [/^[a-z]\w*(\.[a-z]\w*)+$/i, 'a name such as com.example.shop'],
}

/** What is wrong with an owner's settings, each in a sentence. */
export function findMistakes(settings: Record<string, string>, folder: string): string[] {
  const publicFolder = join(folder, 'public')
  const missing = ['VITE_CONSUMER_KEY', 'VITE_CONSUMER_SECRET']
    .filter((name) => !settings[name])
    .map((name) => `${name} is missing. The README says how to make it.`)
  const addresses = Object.entries(settings)
    .filter(([name]) => name.endsWith('_URL') && name !== 'VITE_CONFIG_URL')
    .map(([name, value]) => mistakeOfAddress(name, value))
  const misshapen = Object.entries(forms).map(([name, [form, words]]) => {
    const value = settings[name] ?? ''
    return value === '' || form.test(value) ? '' : `${name} is "${value}": it must be ${words}.`
  })
  const price = settings['VITE_PRICE_FORMAT'] ?? ''
  return [
    ...mistakesOfWriting(join(folder, '.env.local')),
    ...missing,
    ...addresses,
    ...misshapen,
    mistakeOfKey('VITE_STRIPE_PUBLISHABLE_KEY', settings['VITE_STRIPE_PUBLISHABLE_KEY'], 'pk_'),
    mistakeOfKey('VITE_RAZORPAY_KEY_ID', settings['VITE_RAZORPAY_KEY_ID'], 'rzp_'),
    ...['VITE_LOGO', 'VITE_SPLASH', 'VITE_ICON'].map((name) =>
      mistakeOfPicture(name, settings[name] ?? '', publicFolder),
    ),
    mistakeOfLanguage(settings['VITE_LANGUAGE'] ?? ''),
    mistakeOfCurrency(settings['VITE_CURRENCY'] ?? ''),
    price === '' || isPriceExample(price)
      ? ''
      : `VITE_PRICE_FORMAT is "${price}": it must show a price of 0 with its currency, such as $0.00 or 0 AED.`,
    ...mistakesOfLayouts(settings, publicFolder),
  ].filter(Boolean)
}

/** What nobody can see in the settings any more, once they are read. */
function mistakesOfWriting(file: string): string[] {
  if (!existsSync(file)) return []
  const known = parseEnv(readFileSync('.env', 'utf8'))
  const lines = readFileSync(file, 'utf8').matchAll(/^[^\S\n]*([^\s#=:]+)[^\S\n]*(=?)[^\S\n]*(#?)/gm)
  return [...lines].map(([, name = '', equals, sign]) => {
    if (!(name in known)) return `${name} in .env.local is no setting: .env has them all.`
    if (!equals) return `${name} in .env.local needs a "=" before its value.`
    return sign ? `${name} is empty, since "#" begins a comment. Leave that sign out.` : ''
  })
}

/** A secret isn't repeated here, where others may read along. */
function mistakeOfKey(name: string, key = '', start: string): string {
  return key === '' || key.startsWith(start)
    ? ''
    : `${name} must begin with "${start}". The secret key belongs on the payment server alone.`
}

function mistakeOfLanguage(code: string): string {
  const codes = readdirSync('src/messages/own').map((name) => name.replace(/\..*/, ''))
  return code === '' || codes.includes(code)
    ? ''
    : `VITE_LANGUAGE is "${code}". The app speaks ${codes.join(', ')}.`
}

function mistakeOfAddress(name: string, value: string): string {
  if (/\s/.test(value)) return `${name} is "${value}": there is a blank in it.`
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
function mistakesOfLayouts(settings: Record<string, string>, publicFolder: string): string[] {
  const location = settings['VITE_CONFIG_URL'] || 'lib/config/config_en.json'
  if (location.startsWith('/') || location.startsWith('http')) {
    return [mistakeOfAddress('VITE_CONFIG_URL', location)]
  }
  if (!existsSync(join(publicFolder, location))) {
    return [`VITE_CONFIG_URL is "${location}", and there is no such file in public/.`]
  }
  // The app looks for this one before it takes the one that is named.
  const ofLanguages = join(publicFolder, 'lib/config/config_')
  const first = `${ofLanguages}${settings['VITE_LANGUAGE'] || 'en'}.json`
  if (!join(publicFolder, location).startsWith(ofLanguages) && existsSync(first)) {
    return [`VITE_CONFIG_URL is "${location}", but the app shows ${first}. Write your layout there.`]
  }
  return builtInLayouts(location, publicFolder).flatMap((file) => mistakesOfLayout(file, publicFolder))
}

/** Those of the other languages stand beside the one that is named. */
export function builtInLayouts(location: string, publicFolder: string): string[] {
  if (/^(http|\/)/.test(location)) return []
  const folder = join(publicFolder, dirname(location))
  const names = readdirSync(folder).filter((name) => /^config_.*\.json$/.test(name))
  return names.map((name) => join(folder, name))
}
