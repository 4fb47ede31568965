// Runs a command with the Chromium of this machine in CHROMIUM, and gets one where there is none.
import { chromium } from '@playwright/test'
import { spawnSync } from 'node:child_process'
import { existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']

function find() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM
  const folders = (process.env.PATH ?? '').split(delimiter)
  const files = names.flatMap((name) => folders.map((folder) => join(folder, name)))
  return [...files, chromium.executablePath()].find(existsSync)
}

function run(command, args, env = process.env) {
  return spawnSync(command, args, { stdio: 'inherit', env }).status ?? 1
}

function install() {
  // Debian's own comes with all that it needs, which only root can install.
  if (process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) {
    run('apt-get', ['update'])
    run('apt-get', ['install', '-y', 'chromium'])
  }
  if (!find()) run('npx', ['playwright', 'install', 'chromium'])
  return find()
}

const CHROMIUM = find() ?? install()
if (!CHROMIUM) {
  console.error('This needs Chromium: install it, or name its file in CHROMIUM.')
  process.exit(1)
}
const [command, ...args] = process.argv.slice(2)
process.exit(run(command, args, { ...process.env, CHROMIUM }))
