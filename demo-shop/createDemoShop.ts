import { Hono } from 'hono'

/** A whole shop in memory: it lives as long as the object does. */
export function createDemoShop() {
  const app = new Hono()
  app.get('/wp-json/', (c) => c.json({ name: 'Demo shop' }))
  return {
    fetch: app.fetch,
    /** Whether a path belongs to the shop; every other one is the app's. */
    answers: (path: string) => /^\/+(wp-json|wp-admin)\//.test(path),
  }
}
