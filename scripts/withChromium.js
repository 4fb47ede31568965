// Runs a command with the Chromium of this machine in CHROMIUM, and gets one where there is none.
import { spawnSync } from 'node:child_process'
import { existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']

function installed() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM
  const folders = (process.env.PATH ?? '').split(delimiter)
  return names.flatMap((name) => folders.map((folder) => join(folder, name))).find(existsSync)
}

function run(command, args, env = process.env) {
  return spawnSync(command, args, { stdio: 'inherit', env }).status ?? 1
}

function install() {
  if (run('npx', ['playwright', 'install', 'chromium']) === 0) return true
  if (process.getuid?.() !== 0 || !existsSync('/usr/bin/apt-get')) return false
  return run('apt-get', ['update']) === 0 && run('apt-get', ['install', '-y', 'chromium']) === 0
}

if (!installed() && !install()) {
  console.error('This needs Chromium: install it, or name its file in CHROMIUM.')
  process.exit(1)
}
const chromium = installed()
const [command, ...args] = process.argv.slice(2)
process.exit(run(command, args, { ...process.env, ...(chromium && { CHROMIUM: chromium }) }))
