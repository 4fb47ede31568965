import { join } from 'node:path'
import { contentSecurityPolicy, ownScripts } from '../contentSecurityPolicy.ts'
import { editFile } from './editFile.ts'

const origins = { android: 'https://localhost', ios: 'capacitor://localhost' }

/** No server sends the app's page to a phone: what one would say of it stands in the page itself. */
export function preparePage(
  files: string,
  platform: keyof typeof origins,
  env: Readonly<Record<string, string>>,
): void {
  const policy = contentSecurityPolicy(env, ownScripts(origins[platform] + '/')).replace(
    /; frame-ancestors.*/,
    '',
  )
  const tags = [`<meta http-equiv="Content-Security-Policy" content="${policy}">`]
  // An iPhone has shown the first picture by then.
  if (platform === 'ios') tags.push('<style>#splash > * { animation: none !important }</style>')
  editFile(join(files, 'index.html'), [[/(?<=<meta charset="utf-8"[^>]*>)/, tags.join('')]])
}
