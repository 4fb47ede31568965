import { getRequestListener } from '@hono/node-server'
import type { Plugin } from 'vite'
import { changesScript, createDemoShop } from './createDemoShop.ts'

/** Serves the demo shop at the address of the development server. */
export function demoShop(): Plugin {
  return {
    name: 'demo-shop',
    apply: 'serve',
    configureServer(server) {
      const shop = createDemoShop({ loadSettings: () => server.ssrLoadModule('/src/common/config/index.ts') })
      const listener = getRequestListener(shop.fetch, { overrideGlobalObjects: false })
      server.middlewares.use((request, response, next) => {
        if (shop.answers(request.url ?? '/')) void listener(request, response)
        else next()
      })
    },
    transformIndexHtml: () => [{ tag: 'script', attrs: { src: changesScript }, injectTo: 'head-prepend' }],
  }
}
