import { existsSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { parseEnv } from 'node:util'
import { loadEnv, type UserConfig } from 'vite'
import { findMistakes } from './findMistakes.ts'

/**
 * Chooses whose settings the app is built with: those in `.env.local`, or without that file the demo shop's. Tests
 * sign in, order and change things, so they never see another shop than the demo one.
 */
export function shopSettings(mode: string, folder = process.cwd()): Pick<UserConfig, 'envDir' | 'base'> {
  const own = loadEnv(mode, folder, 'VITE_')
  const isOwned = own['VITE_CONSUMER_KEY'] || own['VITE_SHOP_URL'] || existsSync(join(folder, '.env.local'))
  if (mode !== 'test' && isOwned) {
    const mistakes = findMistakes(own, folder)
    if (mistakes.length > 0) throw new Error(`The app can't be built like this:\n- ${mistakes.join('\n- ')}`)
    return { envDir: folder, base: withSlashes(own['VITE_APP_FOLDER']) }
  }
  // Editors for Windows add the ending, and hide it.
  const misnamed = ['env.local', 'env.local.txt', '.env.local.txt'].find((name) =>
    existsSync(join(folder, name)),
  )
  if (mode !== 'test' && misnamed)
    throw new Error(
      `Your settings are in "${misnamed}". Call that file ".env.local", with the dot and without ".txt".`,
    )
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
