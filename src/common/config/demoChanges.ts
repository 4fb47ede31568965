import type { SettingsChanges } from './changeSettings'

interface DemoChanges {
  settings: SettingsChanges
  /** Values of `.env`. */
  env: Partial<ImportMetaEnv>
}

declare global {
  var demoShopChanges: DemoChanges | undefined
}

/**
 * Overrides that a visitor of the demo shop chose at `/demo-shop/`. A script of the demo shop sets the global variable
 * before the app starts. A build with the key of any other shop doesn't contain this code.
 */
export const demoChanges =
  import.meta.env.VITE_CONSUMER_KEY === 'ck_demo' ? globalThis.demoShopChanges : undefined
