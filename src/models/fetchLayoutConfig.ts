import { appConfigLocation } from '@/common/config'
import { takePageAnswer } from '@/common/http/pageAnswers'
import { requestJson } from '@/common/http/requestJson'
import { ShopError } from '@/common/http/ShopError'
import { printMistake } from '@/common/log'
import { openStorage } from '@/common/storage'
import { keepLastAnswer, lastAnswer } from '@/services/lastAnswers'
import { layoutAddress, ownAddress } from './layoutAddress'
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
  const address = layoutAddress(lang, location)
  if (address !== ownAddress(location)) {
    try {
      return await fetchConfig(address)
    } catch (error) {
      // Many shops have one layout for all languages.
      if (isOffline(error)) throw error
    }
  }
  try {
    return await fetchConfig(ownAddress(location))
  } catch (error) {
    if (!isOffline(error))
      printMistake(`[layout] ${location} must be JSON, with "Setting" and "TabBar" in it`)
    throw error
  }
}

const isOffline = (error: unknown) => error instanceof ShopError && error.kind === 'offline'

async function fetchConfig(address: string): Promise<unknown> {
  const document = await requestJson(address, {
    headers: { Accept: 'application/json' },
    asked: takePageAnswer(address),
  })
  if (!isLayout(document)) throw new ShopError('broken')
  return document
}
