import { chromium } from '@playwright/test'
import { spawnSync } from 'node:child_process'
import { existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'

/** The shell comes first: the others draw an address bar for each window, unseen, and take twice as long. */
const names = [
  'chromium-headless-shell',
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
]

function find(): string | undefined {
  const folders = (process.env['PATH'] ?? '').split(delimiter)
  const files = names.flatMap((name) => folders.map((folder) => join(folder, name)))
  return process.env['CHROMIUM'] ?? [...files, chromium.executablePath()].find(existsSync)
}

function run(command: string, ...args: string[]) {
  spawnSync(command, args, { stdio: 'inherit' })
}

function install() {
  // Debian's own comes with all that it needs, which only root can install.
  if (process.getuid?.() === 0 && existsSync('/usr/bin/apt-get')) {
    run('apt-get', 'update')
    run('apt-get', 'install', '-y', 'chromium-headless-shell')
  }
  if (!find()) run('npx', 'playwright', 'install', 'chromium')
}

/** The file of this machine's Chromium. Gets one where there is none. */
export function findChromium(): string {
  if (!find()) install()
  const file = find()
  if (file) return file
  console.error('This needs Chromium: install it, or name its file in CHROMIUM.')
  process.exit(1)
}
