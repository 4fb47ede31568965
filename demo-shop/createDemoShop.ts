import { parse } from 'hono/utils/cookie'
import { randomUUID } from 'node:crypto'
import { catalogue, type Catalogue } from './content/index.ts'
import { createApp } from './server/createApp.ts'
import type { LoadSettings } from './server/routes/control.ts'
import { Shop, type Marketplace } from './server/Shop.ts'
import { Trouble } from './server/Trouble.ts'

export { writeIdentity } from './server/identity.ts'

/** Changes the app's settings for a visitor who wants it so. It must run before the app. */
export const changesScript = '/demo-shop/changes.js'

interface Options {
  catalogue?: Catalogue
  marketplace?: Marketplace
  /** The read key of the REST API, as `.env` names it. */
  consumerKey?: string
  consumerSecret?: string
  loadSettings?: LoadSettings
}

/** Paths of the shop and of the services beside it. Every other one is the app's. */
const shopPaths =
  /^\/+(\?download_file=|(blog\/+)?(wp-json|wp-admin|wp-content|outside|demo-shop|checkout|checkout-link|basket|tarvik-checkout|my-account|store-manager)([/?]|$)|product\/)/

/**
 * A whole shop in memory: it lives as long as the object does. Whoever sends the cookie `demo-shop=NAME` gets
 * a shop of their own by that name.
 */
export function createDemoShop({
  catalogue: sold = catalogue,
  marketplace = 'dokan',
  consumerKey = 'ck_demo',
  consumerSecret = 'cs_demo',
  loadSettings = async () => ({}),
}: Options = {}) {
  const open = () => {
    const shop = new Shop(sold, marketplace)
    const trouble = new Trouble()
    return { shop, trouble, app: createApp(shop, trouble, { consumerKey, consumerSecret }, loadSettings) }
  }
  const main = open()
  const others = new Map<string, ReturnType<typeof open>>()
  const shopFor = (request: Request) => {
    const name = nameIn(request)
    if (!name) return main
    const one = others.get(name) ?? open()
    others.set(name, one)
    return one
  }
  const articles = new Set([...sold.pages, ...sold.posts].map(({ slug }) => slug))

  return {
    async fetch(request: Request): Promise<Response> {
      const { pathname } = new URL(request.url)
      if (/^\/demo-shop(\/|\/changes)?$/.test(pathname) && !nameIn(request)) return giveName(request)
      const { app, trouble } = shopFor(request)
      if (pathname.startsWith('/demo-shop')) return app.fetch(request)
      const whole = await received(request)
      return trouble.answer(whole, () => app.fetch(whole))
    },
    /** The app's page, for this visitor. */
    async adapt(request: Request, page: Response): Promise<Response> {
      const { settings, env } = shopFor(request).shop.changes
      const isChanged = Object.keys({ ...settings, ...env }).length > 0
      if (!isChanged || !page.headers.get('Content-Type')?.startsWith('text/html')) return page
      const html = (await page.text()).replace('<head>', `$&<script src="${changesScript}"></script>`)
      return new Response(html, { headers: { 'Content-Type': 'text/html; charset=utf-8' } })
    },
    answers: (path: string) =>
      shopPaths.test(path) || articles.has(path.replace(/\?.*/, '').replaceAll('/', '')),
    /** Makes answers late or bad. */
    trouble: main.trouble,
    /** What the shop remembers: its orders, customers, stock. */
    memory: main.shop,
  }
}

function nameIn(request: Request): string | undefined {
  return parse(request.headers.get('Cookie') ?? '', 'demo-shop')['demo-shop']
}

/** Gives a visitor without a shop of their own a cookie for one, and redirects the same request there. */
function giveName({ url }: Request): Response {
  const cookie = `demo-shop=${randomUUID()}; Path=/; SameSite=Lax`
  return new Response(null, { status: 307, headers: { Location: url, 'Set-Cookie': cookie } })
}

/** Reads the whole body first, so that the shop finishes its work even if the client disconnects, as a real one does. */
async function received(request: Request): Promise<Request> {
  const { url, method, headers } = request
  return method === 'GET' ? request : new Request(url, { method, headers, body: await request.arrayBuffer() })
}
