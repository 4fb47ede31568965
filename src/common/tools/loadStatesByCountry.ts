import { printLog } from '@/common/log'

/** The states of a country that the app brings along; none when it has no list. */
export async function loadStatesByCountry(countryCode: string): Promise<unknown[]> {
  try {
    const file = `state_${encodeURIComponent(countryCode.toLowerCase())}.json`
    const reply = await fetch(`${import.meta.env.BASE_URL}lib/config/states/${file}`, {
      signal: AbortSignal.timeout(15_000),
    })
    const states: unknown = await reply.json()
    return Array.isArray(states) ? states : []
  } catch {
    printLog(`[loadStatesByCountry] no list for ${countryCode}`)
    return []
  }
}
