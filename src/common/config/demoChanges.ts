import type { SettingsChanges } from './changeSettings'

export interface DemoChanges {
  settings: SettingsChanges
  /** Values of `.env`. */
  env: Partial<ImportMetaEnv>
}

declare global {
  var demoShopChanges: DemoChanges | undefined
}

/**
 * What a visitor of the demo shop wants to see otherwise. A script of the demo shop leaves it here before the app
 * starts. A real shop has a key of its own, and then none of this is built into the app.
 */
export const demoChanges =
  import.meta.env.VITE_CONSUMER_KEY === 'ck_demo' ? globalThis.demoShopChanges : undefined
