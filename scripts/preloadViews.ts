import type { HtmlTagDescriptor, Plugin } from 'vite'

/** The page itself names the files of `showApp`, which the app's first lines ask for: all come together. */
export function preloadViews(): Plugin {
  let base = '/'
  return {
    name: 'preload-views',
    configResolved: (config) => void (base = config.base),
    transformIndexHtml: {
      order: 'post',
      handler(_, { chunk: entry, bundle = {} }) {
        const views = Object.values(bundle).find(({ name }) => name === 'showApp')
        if (views?.type !== 'chunk') return []
        const link =
          (rel: string) =>
          (file: string): HtmlTagDescriptor => ({
            tag: 'link',
            attrs: { rel, crossorigin: true, href: base + file },
            injectTo: 'head',
          })
        const scripts = [views.fileName, ...views.imports].filter((file) => file !== entry?.fileName)
        const styles = [...(views.viteMetadata?.importedCss ?? [])]
        return [...styles.map(link('stylesheet')), ...scripts.map(link('modulepreload'))]
      },
    },
  }
}
