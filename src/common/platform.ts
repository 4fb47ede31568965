import type { CapacitorGlobal } from '@capacitor/core'

declare global {
  /** Capacitor puts it into the page before the app starts, on phones only. */
  var Capacitor: CapacitorGlobal | undefined
}

type PlatformKind = 'android' | 'ios' | 'web'

function detectKind(): PlatformKind {
  if (import.meta.env.VITE_IS_WEB === 'true') return 'web'
  const native = globalThis.Capacitor?.getPlatform()
  if (native === 'android' || native === 'ios') return native
  return /iPhone|iPad|iPod/.test(globalThis.navigator?.userAgent ?? '') ? 'ios' : 'android'
}

/**
 * What the app takes itself for. A browser counts as the phone that it runs on, and as Android on a desktop:
 * "web" is for builds that leave out what only the phone app has. The layout goes by the size of the screen.
 */
export const platform = {
  kind: detectKind(),
  /** Inside the phone app, where device services answer. */
  isDevice: globalThis.Capacitor?.isNativePlatform() ?? false,
}
