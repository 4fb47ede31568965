import type { HtmlTagDescriptor, Plugin } from 'vite'

/**
 * The page itself names what the app's first lines ask for, so that all of it comes together: the files of `showApp`,
 * and the layout document where it is one of the app's own files.
 */
export function preloadViews(): Plugin {
  let base = '/'
  let layout: string[] = []
  return {
    name: 'preload-views',
    configResolved(config) {
      base = config.base
      const { VITE_CONFIG_URL = '', VITE_LANGUAGE } = config.env
      const isOwn = !/^(https?:|\/)/.test(VITE_CONFIG_URL)
      layout = isOwn ? [`lib/config/config_${VITE_LANGUAGE || 'en'}.json`] : []
    },
    transformIndexHtml: {
      order: 'post',
      handler(_, { chunk: entry, bundle = {} }) {
        const views = Object.values(bundle).find(({ name }) => name === 'showApp')
        if (views?.type !== 'chunk') return []
        const link =
          (rel: string, as?: string) =>
          (file: string): HtmlTagDescriptor => ({
            tag: 'link',
            attrs: { rel, ...(as && { as }), crossorigin: true, href: base + file },
            injectTo: 'head',
          })
        const scripts = [views.fileName, ...views.imports].filter((file) => file !== entry?.fileName)
        const styles = [...(views.viteMetadata?.importedCss ?? [])]
        return [
          ...styles.map(link('stylesheet')),
          ...layout.map(link('preload', 'fetch')),
          ...scripts.map(link('modulepreload')),
        ]
      },
    },
  }
}
