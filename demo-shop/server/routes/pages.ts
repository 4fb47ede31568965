/*
 * Serves the website pages that the app opens: checkout, dashboard, products, articles and
 * parcels. A checkout starts from a code or a link, gets a page name, and ends in an order whose
 * key opens the receipt. The dashboard swaps a login code for a cookie, and `ownStore` reads that
 * cookie for both showing and publishing. Forms answer with a redirect where they change something
 * in the shop.
 */
import type { Context, Hono } from 'hono'
import { getCookie, setCookie } from 'hono/cookie'
import { text } from '../../../server/http/read.ts'
import { Refusal } from '../../../server/http/Refusal.ts'
import type { Store } from '../../content/index.ts'
import { billOf, enterCheckout, findCheckout, finishCheckout, followLink } from '../checkout.ts'
import { checkoutPage, receivedPage } from '../pages/checkoutPages.ts'
import { dashboardPage } from '../pages/dashboardPage.ts'
import { productPage } from '../pages/productPage.ts'
import { noticePage, sitePage } from '../pages/sitePage.ts'
import type { Shop } from '../Shop.ts'

/** The pages of the shop's own website that the app opens. */
export function pageRoutes(app: Hono, shop: Shop): void {
  for (const path of ['/checkout', '/tarvik-checkout']) {
    app.get(path, (c) => c.redirect(`/checkout/pay/${enterCheckout(shop, c.req.query('code') ?? '')}`, 303))
  }

  app.get('/checkout-link', (c) => {
    const { products = '', coupon = '' } = c.req.query()
    const answer = followLink(shop, products, coupon)
    // `followLink` gives either a page or an error. The error travels to the basket page as
    // `wc_error`, which shows it there.
    if ('page' in answer) return c.redirect(`/checkout/pay/${answer.page}`, 302)
    return c.redirect(`/basket/?${new URLSearchParams({ wc_error: answer.error })}`, 302)
  })

  app.get('/basket', (c) =>
    c.html(noticePage(shop, 'Your cart is currently empty!', c.req.query('wc_error') ?? '')),
  )

  app.get('/checkout/pay/:name', (c) => {
    const name = c.req.param('name')
    const bill = billOf(shop, findCheckout(shop, name))
    // The redirect for a declined payment ends in a bare `?declined`, which reads as an empty
    // string. Testing for `undefined` rather than for a truthy value is what makes it count.
    return c.html(checkoutPage(shop, name, bill, c.req.query('declined') !== undefined))
  })

  app.post('/checkout/pay/:name', async (c) => {
    const form = await c.req.parseBody()
    // Whatever isn't `pay` counts as declined and leads back to the same checkout, without
    // finishing it.
    if (form['do'] !== 'pay') return c.redirect(`/checkout/pay/${c.req.param('name')}?declined`, 303)
    const order = finishCheckout(shop, c.req.param('name'))
    // The key has to go along, as the receipt page refuses an order without it. With 303 the
    // browser loads that page by GET, so reloading it doesn't send the form again.
    return c.redirect(`/checkout/order-received/${order.id}/?key=${order.key}`, 303)
  })

  app.get('/checkout/order-received/:id', (c) => {
    const order = shop.orders.get(Number(c.req.param('id')))
    // A wrong key gets the same answer as an unknown id.
    if (!order || order.key !== c.req.query('key')) {
      throw new Refusal(404, 'invalid_order', 'Sorry, this order is invalid and cannot be viewed.')
    }
    return c.html(receivedPage(shop, order))
  })

  app.get('/checkout/leave', (c) =>
    c.html(noticePage(shop, 'You left the checkout', 'Nothing was ordered. Your cart is as it was.')),
  )

  for (const path of ['/my-account', '/store-manager']) {
    app.get(path, (c) => {
      const url = new URL(c.req.url)
      const code = url.searchParams.get('login')
      if (code === null) return c.html(dashboardPage(shop, ownStore(shop, c)))
      const login = shop.websiteLogins.get(code)
      // An unknown code sets no cookie, but is redirected in the same way.
      if (login) setCookie(c, loginCookie, login, { httpOnly: true, sameSite: 'Lax' })
      // A code works once. The redirect then drops it from the address and keeps the rest:
      // `/my-account?login=abc&tab=2` becomes `/my-account?tab=2`.
      shop.websiteLogins.delete(code)
      url.searchParams.delete('login')
      return c.redirect(url.pathname + url.search, 303)
    })

    /** The shop trusts its vendors: they publish what they sell themselves. */
    app.post(path, async (c) => {
      // Throws for anybody without a store, so nothing is published for them.
      const store = ownStore(shop, c)
      const product = shop.products.get(Number((await c.req.parseBody())['publish']))
      // A product of another vendor, or an id that doesn't exist, is passed over silently, and the
      // page loads again as usual.
      if (product?.vendor === store.id) shop.drafts.delete(product.id)
      const { pathname, search } = new URL(c.req.url)
      return c.redirect(pathname + search, 303)
    })
  }

  const findProduct = (slug: string) => {
    const product = [...shop.products.values()].find((one) => one.slug === slug)
    // A draft looks just like a product that doesn't exist, both on its page and when booking.
    if (!product || shop.drafts.has(product.id)) throw new Refusal(404, 'no_page', 'There is no such page.')
    return product
  }
  app.get('/product/:slug', (c) => c.html(productPage(shop, findProduct(c.req.param('slug')))))
  app.post('/product/:slug', async (c) => {
    const { name } = findProduct(c.req.param('slug'))
    const { day } = await c.req.parseBody()
    return c.html(noticePage(shop, 'We have your booking', `${name}, ${text(day)}. We write to you soon.`))
  })

  // Matches any single path segment, so it has to come after `/checkout`, `/basket` and the
  // dashboard paths, which would otherwise be taken for articles. Pages are searched before posts,
  // so a page wins if both have the same slug.
  app.get('/:slug', (c) => {
    const articles = [...shop.catalogue.pages, ...shop.catalogue.posts]
    const article = articles.find(({ slug }) => slug === c.req.param('slug'))
    if (!article) throw new Refusal(404, 'no_page', 'There is no such page.')
    const { title, content } = article
    return c.html(sitePage(shop, title, `<h1>${title}</h1><div class="article">${content}</div>`))
  })

  app.get('/outside/tracking/:number', (c) => {
    const number = c.req.param('number')
    const order = [...shop.orders.values()].find(({ tracking }) => tracking?.number === number)
    // Checking `tracking` again tells the compiler that it is there for the lines below.
    if (!order?.tracking) throw new Refusal(404, 'no_tracking', 'Nobody knows a parcel with this number.')
    // A status other than `completed` reads as on its way.
    const state = order.status === 'completed' ? 'Your parcel was delivered.' : 'Your parcel is on its way.'
    return c.html(noticePage(shop, `Parcel ${number}`, `${state} Carrier: ${order.tracking.carrier}`))
  })
}

const loginCookie = 'wordpress_logged_in'

/** The store of whoever is signed in on the website. */
function ownStore(shop: Shop, c: Context): Store {
  // Without a valid cookie the id falls back to 0. A seller whose store is missing is told to
  // wait, and others are asked to sign in as a vendor.
  const account = shop.customerOf(getCookie(c, loginCookie) ?? '')
  const store = shop.index.stores.get(account?.id ?? 0)
  if (!store && account?.role === 'seller')
    throw new Refusal(403, 'no_store', 'The shop is still preparing your store.')
  if (!store) throw new Refusal(403, 'no_vendor', 'Please sign in as a vendor to see the dashboard.')
  return store
}
