import { existsSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { build, type Plugin, type ResolvedConfig } from 'vite'
import { FIRST_ENTRIES } from '../../src/entities/firstEntries.ts'

/** Writes `src/page.ts` into the page: it begins to work before any other file has come. */
export function pageScript(): Plugin {
  let config: ResolvedConfig
  return {
    name: 'page-script',
    apply: 'build',
    configResolved: (resolved) => void (config = resolved),
    transformIndexHtml: {
      order: 'post',
      async handler() {
        // `async`, or it would wait for the styles. It stands below the names of all files, which it looks after.
        const attrs = { type: 'module', async: true }
        return [{ tag: 'script', attrs, children: await bundle(config), injectTo: 'body-prepend' }]
      },
    },
  }
}

async function bundle(config: ResolvedConfig) {
  const {
    root,
    base,
    mode,
    define,
    envDir,
    resolve,
    build: { target },
  } = config
  // Only a shop without https wants its questions signed, which takes half of the script.
  const external = config.env['VITE_SHOP_URL']?.startsWith('https:') ? [/oauth/] : []
  const result = await build({
    configFile: false,
    base,
    envDir,
    mode,
    logLevel: 'warn',
    define: { ...define, 'import.meta.env.VITE_LAYOUT': JSON.stringify(readOwnLayout(config)) },
    resolve: { alias: resolve.alias },
    build: {
      write: false,
      target,
      lib: { entry: join(root, 'src/page.ts'), formats: ['iife'], name: 'page' },
      rolldownOptions: { external },
    },
  })
  const [{ output } = { output: [] }] = [result].flat() as { output: { code: string }[] }[]
  // With `<!--<script>` in a title or a name, the script in the page would never end.
  return output[0]?.code.replaceAll('<!--', '\\x3C!--') ?? ''
}

/** The first entries of the home page, where the layout document is one of the app's own files. */
function readOwnLayout({ env: { VITE_CONFIG_URL = '', VITE_LANGUAGE = '' }, publicDir }: ResolvedConfig) {
  if (/^(https?:|\/)/.test(VITE_CONFIG_URL)) return []
  const names = [`lib/config/config_${VITE_LANGUAGE}.json`, VITE_CONFIG_URL || 'lib/config/config_en.json']
  const file = names.map((name) => join(publicDir, name)).find((path) => existsSync(path))
  const { HorizonLayout = [] } = file ? JSON.parse(readFileSync(file, 'utf8')) : {}
  return HorizonLayout.slice(0, FIRST_ENTRIES)
}
