import { serve } from '@hono/node-server'
import { serveStatic } from '@hono/node-server/serve-static'
import { Hono } from 'hono'
import { compress } from 'hono/compress'
import { readFileSync } from 'node:fs'
import * as settings from '@/common/config'
import { httpsAlone, ownScripts, policyFile } from '../scripts/build/contentSecurityPolicy.ts'
import { changesScript, createDemoShop } from './createDemoShop.ts'

const port = Number(process.env['PORT'] ?? 4173)
/** The demo shop has passwords that everybody knows: it opens to other computers only when asked. */
const hostname = process.env['HOST'] ?? '127.0.0.1'
/** The folder of the built app. */
const root = process.argv[2] ?? 'dist'
const policy = readFileSync(`${root}/${policyFile}`, 'utf8').replace(httpsAlone, '')
const shop = createDemoShop({ loadSettings: async () => settings })
/** Where the build wants to be: `VITE_APP_FOLDER`. */
const [, base = '/'] = /<base href="([^"]+)"/.exec(readFileSync(`${root}/index.html`, 'utf8')) ?? []
const server = new Hono({ getPath: (request) => new URL(request.url).pathname.replace(base, '/') })

server.use(compress())
server.use(async (c, next) => {
  const { pathname, search } = new URL(c.req.url)
  return shop.answers(pathname + search) ? shop.fetch(c.req.raw) : next()
})
server.use(async (c, next) => {
  await next()
  // The build writes a hash of their content into the names of these.
  const forever = c.res.ok && c.req.path.startsWith('/code/')
  c.header('Cache-Control', forever ? 'public, max-age=31536000, immutable' : 'no-cache')
  if (c.res.headers.get('Content-Type')?.startsWith('text/html')) {
    c.header('Content-Security-Policy', policyAt(new URL(c.req.url).origin))
  }
})
server.use(async (c, next) => {
  await next()
  c.res = await shop.adapt(c.req.raw, c.res)
})
server.get('/', (c, next) => (new URL(c.req.url).pathname.startsWith(base) ? next() : c.redirect(base)))
server.use(serveStatic({ root, precompressed: true }))
// A page of the app has an address of its own, but no file; a missing file stays missing.
const app = serveStatic({ path: `${root}/index.html` })
server.use(async (c, next) => (/\.\w+$/.test(c.req.path) ? next() : app(c, next)))

/**
 * The build has written the policy for the address of the owner's shop. Here the app has its own scripts, and those that
 * the demo shop plays.
 */
function policyAt(origin: string): string {
  const scripts = [...ownScripts(origin + base), origin + changesScript, `${origin}/outside/`]
  return policy.replace(/(?<=script-src )('self' |[^']*)/, `${scripts.join(' ')} `)
}

serve({ fetch: server.fetch, hostname, port }, (at) =>
  console.log(`The shop is open at http://localhost:${at.port}${base.slice(0, -1)}`),
).on('error', ({ message }) => {
  console.error(`No shop at port ${port} (${message}). Choose another: PORT=8080 npm start`)
  process.exit(1)
})
