import { serve } from '@hono/node-server'
import { serveStatic } from '@hono/node-server/serve-static'
import { Hono } from 'hono'
import { compress } from 'hono/compress'
import { createDemoShop } from './createDemoShop.ts'

const port = Number(process.env['PORT'] ?? 4173)
const shop = createDemoShop()
const server = new Hono()

server.use(compress())
server.use(async (c, next) => (shop.answers(c.req.path) ? shop.fetch(c.req.raw) : next()))
server.use('/code/*', async (c, next) => {
  await next()
  if (c.res.ok) c.header('Cache-Control', 'public, max-age=31536000, immutable')
})
server.use(serveStatic({ root: 'dist' }))
// A page of the app has an address of its own, but no file.
server.get('*', serveStatic({ path: 'dist/index.html' }))

serve({ fetch: server.fetch, port }, () => console.log(`The shop is open at http://localhost:${port}`))
