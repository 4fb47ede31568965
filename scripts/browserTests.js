// Runs the browser tests with the Chromium of this machine, and gets one where there is none.
import { execFileSync, spawnSync } from 'node:child_process'
import { existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']

function installed() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM
  const folders = (process.env.PATH ?? '').split(delimiter)
  return names.flatMap((name) => folders.map((folder) => join(folder, name))).find(existsSync)
}

function runs(command, args) {
  return spawnSync(command, args, { stdio: 'inherit' }).status === 0
}

function install() {
  if (runs('npx', ['playwright', 'install', 'chromium'])) return true
  if (process.getuid?.() !== 0 || !existsSync('/usr/bin/apt-get')) return false
  return runs('apt-get', ['update']) && runs('apt-get', ['install', '-y', 'chromium'])
}

let chromium = installed()
if (!chromium) {
  if (!install()) {
    console.error('The browser tests need Chromium: install it, or name its file in CHROMIUM.')
    process.exit(1)
  }
  chromium = installed()
}

const env = { ...process.env, ...(chromium && { CHROMIUM: chromium }) }
try {
  execFileSync('npx', ['playwright', 'test', ...process.argv.slice(2)], { stdio: 'inherit', env })
} catch {
  process.exit(1)
}
