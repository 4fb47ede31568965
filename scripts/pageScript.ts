import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { build, type Plugin, type ResolvedConfig } from 'vite'
import { ownLayout } from './ownLayout.ts'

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
        // `async`, or it would wait for the styles.
        const attrs = { type: 'module', async: true }
        return [{ tag: 'script', attrs, children: await bundle(config), injectTo: 'head' }]
      },
    },
  }
}

async function bundle({
  root,
  publicDir,
  mode,
  define,
  env,
  envDir,
  resolve,
  build: { target },
}: ResolvedConfig) {
  const layout = ownLayout(env)
  const { HorizonLayout } = layout ? JSON.parse(readFileSync(join(publicDir, layout), 'utf8')) : {}
  const result = await build({
    configFile: false,
    envDir,
    mode,
    logLevel: 'warn',
    define: { ...define, 'import.meta.env.VITE_LAYOUT': JSON.stringify(HorizonLayout) },
    resolve: { alias: resolve.alias },
    build: {
      write: false,
      target,
      rolldownOptions: { input: join(root, 'src/page.ts'), output: { codeSplitting: false } },
    },
  })
  const [{ output } = { output: [] }] = [result].flat() as { output: { code: string }[] }[]
  return output[0]?.code ?? ''
}
