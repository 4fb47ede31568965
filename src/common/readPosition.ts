import { printLog } from './log'

export interface Position {
  readonly lat: number
  readonly lng: number
}

/** Where the shopper is. Nothing when the phone doesn't know, or the shopper doesn't want to tell. */
export function readPosition(): Promise<Position | undefined> {
  return new Promise((resolve) => {
    navigator.geolocation.getCurrentPosition(
      ({ coords }) => resolve({ lat: coords.latitude, lng: coords.longitude }),
      ({ message }) => {
        printLog(`[position] ${message}`)
        resolve(undefined)
      },
      { timeout: 10_000, maximumAge: 60_000 },
    )
  })
}
