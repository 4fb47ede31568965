import { appConfigLocation } from '@/common/config'
import { requestJson } from '@/common/http/requestJson'
import { ShopError } from '@/common/http/ShopError'
import { printMistake } from '@/common/log'
import { openStorage } from '@/common/storage'
import { keepLastAnswer, lastAnswer } from '@/services/lastAnswers'
import { isLayout, type LayoutConfig, readLayoutConfig } from './LayoutConfig'

/**
 * The layout configuration of a language: a copy that a layout builder left on the device, else the document beside
 * `location` that is named after the language, else the one at `location` itself.
 */
export async function fetchLayoutConfig(lang: string, location = appConfigLocation): Promise<LayoutConfig> {
  const built = await openStorage('builder.json').get('config')
  const document = isLayout(built) ? built : await fetchDocument(lang, location)
  return readLayoutConfig(keepLastAnswer(`layout/${lang}`, document))
}

/** The layout configuration that the last visit ended with. */
export async function lastLayoutConfig(lang: string): Promise<LayoutConfig | undefined> {
  const document = await lastAnswer(`layout/${lang}`)
  return isLayout(document) ? readLayoutConfig(document) : undefined
}

async function fetchDocument(lang: string, location: string): Promise<unknown> {
  const ownLocation = locationOf(lang, location)
  if (ownLocation !== location) {
    try {
      return await fetchConfig(ownLocation)
    } catch (error) {
      // Many shops have one layout for all languages.
      if (isOffline(error)) throw error
    }
  }
  try {
    return await fetchConfig(location)
  } catch (error) {
    if (!isOffline(error))
      printMistake(`[layout] ${location} must be JSON, with "Setting" and "TabBar" in it`)
    throw error
  }
}

const isOffline = (error: unknown) => error instanceof ShopError && error.kind === 'offline'

function locationOf(lang: string, location: string): string {
  const name = `config_${lang}.json`
  if (!isRemote(location)) return `lib/config/${name}`
  return location.includes('.json') ? location.replace(/[^/]*$/, name) : location
}

function isRemote(location: string): boolean {
  return location.includes('http')
}

/** A location that is no web address is a file of the app. */
async function fetchConfig(location: string): Promise<unknown> {
  const address = isRemote(location) ? location : import.meta.env.BASE_URL + location
  const document = await requestJson(address, { headers: { Accept: 'application/json' } })
  if (!isLayout(document)) throw new ShopError('broken')
  return document
}
