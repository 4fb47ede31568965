/*
 * Builds the Hono app that answers for one shop. A request has its path put into one form, passes
 * the middleware for cross-origin headers, signatures, rights and the plugin, and then reaches the
 * routes. Hono runs whatever matches in the order of registration, so the checks must stay above
 * the routes that they guard. Failures are thrown, and one handler at the end turns them into JSON
 * or a page.
 */
import { Hono } from 'hono'
import { breakdown, Refusal } from '../../server/http/Refusal.ts'
import type { Fetch } from '../../server/payments/gateway.ts'
import { checkRights } from './checkRights.ts'
import { gatewayRoutes } from './gateways/gatewayRoutes.ts'
import { checkSignature, type Keys } from './http/signature.ts'
import { noticePage } from './pages/sitePage.ts'
import { blogRoutes } from './routes/blog.ts'
import { bookingRoutes } from './routes/bookings.ts'
import { cartRoutes } from './routes/cart.ts'
import { cloudRoutes } from './routes/cloud.ts'
import { controlRoutes, type LoadSettings } from './routes/control.ts'
import { downloadRoutes } from './routes/downloads.ts'
import { layoutRoutes } from './routes/layout.ts'
import { mapRoutes } from './routes/maps.ts'
import { orderRoutes } from './routes/orders.ts'
import { outsideRoutes } from './routes/outside.ts'
import { pageRoutes } from './routes/pages.ts'
import { productRoutes } from './routes/products.ts'
import { storeRoutes } from './routes/stores.ts'
import { uploadRoutes } from './routes/uploads.ts'
import { userRoutes } from './routes/users.ts'
import type { Shop } from './Shop.ts'
import type { Trouble } from './Trouble.ts'

/** The web address of one shop. */
export function createApp(shop: Shop, trouble: Trouble, keys: Keys, loadSettings: LoadSettings): Hono {
  const app = new Hono({ getPath: pathOf })
  /** How the shop, its payment server and the gateways ask each other. A test can lose these answers, too. */
  const ask: Fetch = (path, init) => {
    // The host only completes a bare path; a full address in `path` keeps its own.
    const request = new Request(new URL(path, 'http://servers'), init)
    return trouble.answer(request, () => app.fetch(request))
  }

  app.use('/wp-json/*', async (c, next) => {
    // The headers are set on the way back. Hono has turned a thrown error into an answer by then,
    // so refusals carry them too and a browser app can read them.
    await next()
    c.header('Access-Control-Expose-Headers', 'X-WP-Total, X-WP-TotalPages, Link')
    c.header(
      'Access-Control-Allow-Headers',
      'Authorization, X-WP-Nonce, Content-Disposition, Content-MD5, Content-Type',
    )
    const origin = c.req.header('Origin')
    if (!origin) return
    // The origin is repeated because browsers don't accept `*` together with credentials. `Vary`
    // keeps a cache from giving one origin's answer to another.
    c.header('Access-Control-Allow-Origin', origin)
    c.header('Access-Control-Allow-Methods', 'OPTIONS, GET, POST, PUT, PATCH, DELETE')
    c.header('Access-Control-Allow-Credentials', 'true')
    c.header('Vary', 'Origin', { append: true })
  })
  // Has to come before the signature check: a browser's preflight request carries no credentials
  // and would be refused there.
  app.options('/wp-json/*', (c) => c.json({ namespace: 'wp/v2', methods: ['GET', 'POST'] }))

  app.use('/wp-json/wc/:version/*', (c, next) => {
    // What any browser may ask.
    if (c.req.path.startsWith('/wp-json/wc/store/v1/')) return next()
    if (!/^v[23]$/.test(c.req.param('version'))) throw noRoute()
    // The vendor's login opens this one.
    if (!c.req.path.endsWith('/plumo/vendor-orders')) {
      // The signature is checked with the URL as it was sent, while `c.req.path` has been through
      // `pathOf`.
      checkSignature(c.req.method, c.req.url, keys, shop)
      checkRights(shop, c)
    }
    return next()
  })

  for (const routes of ['/wp-json/api/*', '/wp-json/wc/v2/plumo/*']) {
    app.use(routes, (_, next) => {
      // Asked at each request rather than once at the start, so a change of the setting takes
      // effect in a running app.
      if (!shop.changes.plugin) throw noRoute()
      return next()
    })
  }

  app.get('/wp-json', (c) =>
    c.json({ name: shop.catalogue.shop.name, namespaces: ['wp/v2', 'wc/v2', 'wc/v3'] }),
  )
  productRoutes(app, shop)
  orderRoutes(app, shop, ask)
  downloadRoutes(app, shop)
  cartRoutes(app, shop)
  userRoutes(app, shop)
  storeRoutes(app, shop)
  blogRoutes(app, shop)
  bookingRoutes(app, shop)
  layoutRoutes(app, shop)
  uploadRoutes(app, shop)
  controlRoutes(app, shop, trouble, loadSettings)
  pageRoutes(app, shop)
  mapRoutes(app)
  outsideRoutes(app, shop)
  gatewayRoutes(app, shop, ask)
  cloudRoutes(app, shop)

  app.notFound(() => {
    throw noRoute()
  })
  app.onError((error, c) => {
    // A `Refusal` is an intended answer; anything else is logged, and the client gets only the
    // general breakdown.
    if (!(error instanceof Refusal)) console.error(error)
    const refusal = error instanceof Refusal ? error : breakdown()
    const status = refusal.status as 400
    return /^\/(wp-|outside\/(cloud|google|trackings)|demo-shop)/.test(c.req.path)
      ? c.json(refusal, status)
      : c.html(noticePage(shop, 'That didn’t work', refusal.message), status)
  })
  return app
}

function noRoute(): Refusal {
  return new Refusal(404, 'rest_no_route', 'No route was found matching the URL and request method.')
}

/** WordPress doesn't mind doubled slashes or one at the end, and its blog may lie below "/blog". */
function pathOf(request: Request): string {
  // Slashes are joined first, or "/blog" wouldn't be found after a doubled one:
  // "//blog/wp-json//wc/v3/products/" ends as "/wp-json/wc/v3/products". A path such as
  // "/blog/news" keeps its "/blog", and "/" alone stays, as the last slash goes only if something
  // precedes it.
  const path = new URL(request.url).pathname.replace(/\/{2,}/g, '/').replace(/^\/blog(?=\/wp-json)/, '')
  return path.replace(/(?<=.)\/$/, '')
}
