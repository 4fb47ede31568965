import { appConfigLocation } from '@/common/config/server'

/** Where the layout document of a language is: beside the one at `location`, which is for the default language. */
export function layoutAddress(lang: string, location = appConfigLocation): string {
  const name = `config_${lang}.json`
  if (!isRemote(location)) return ownAddress(`lib/config/${name}`)
  return location.includes('.json') ? location.replace(/[^/]*$/, name) : location
}

/** A location that is no web address is a file of the app. */
export function ownAddress(location: string): string {
  return isRemote(location) ? location : import.meta.env.BASE_URL + location
}

function isRemote(location: string): boolean {
  return location.includes('http')
}
