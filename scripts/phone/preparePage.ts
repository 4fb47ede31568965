import { mkdirSync, readdirSync, readFileSync, renameSync } from 'node:fs'
import { join } from 'node:path'
import {
  contentSecurityPolicy,
  httpsAlone,
  ownScripts,
  scriptInPage,
} from '../build/contentSecurityPolicy.ts'
import { editFile } from './editFile.ts'

const origins = { android: 'https://localhost', ios: 'capacitor://localhost' }

/** No server sends the app's page to a phone: what one would say of it stands in the page itself. */
export function preparePage(
  files: string,
  platform: keyof typeof origins,
  env: Readonly<Record<string, string>>,
): void {
  const page = join(files, 'index.html')
  const [, folder = '/'] = /<base href="([^"]+)"/.exec(readFileSync(page, 'utf8')) ?? []
  if (folder !== '/') moveInto(folder, files)
  const scripts = ownScripts(origins[platform] + folder)
  const policy = contentSecurityPolicy(env, scripts).replace(/; frame-ancestors.*/, httpsAlone)
  const tags = [`<meta http-equiv="Content-Security-Policy" content="${policy}">`]
  // An iPhone has shown the first picture by then.
  if (platform === 'ios') tags.push('<style>#splash > * { animation: none !important }</style>')
  editFile(page, [
    [/(?<=<meta charset="utf-8"[^>]*>)/, tags.join('')],
    // It asks the shop, which the phone app does in another way.
    [scriptInPage, ''],
  ])
}

/** The page looks for its files where they lie on the shop's server: in the folder of `VITE_APP_FOLDER`. */
function moveInto(folder: string, files: string): void {
  // Capacitor looks for these where they are.
  const names = readdirSync(files).filter((name) => !/^(index|old-browser|cordova|plugins)\b/.test(name))
  mkdirSync(join(files, folder), { recursive: true })
  for (const name of names) renameSync(join(files, name), join(files, folder, name))
}
