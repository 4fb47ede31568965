import type { HtmlTagDescriptor, Plugin } from 'vite'

/**
 * The page itself names what the app's first lines ask for, so that all of it comes together: the files of `showApp` and
 * the texts of the shop's language.
 */
export function preloadViews(): Plugin {
  let base = '/'
  let language = 'en'
  return {
    name: 'preload-views',
    configResolved(config) {
      base = config.base
      language = config.env['VITE_LANGUAGE'] || 'en'
    },
    transformIndexHtml: {
      order: 'post',
      handler(_, { chunk: entry, bundle = {} }) {
        const chunks = Object.values(bundle).filter((file) => file.type === 'chunk')
        const views = chunks.find(({ name }) => name === 'showApp')
        if (!views) return []
        const texts = chunks.filter(({ facadeModuleId }) => facadeModuleId?.endsWith(`/${language}.json`))
        const link =
          (rel: string) =>
          (file: string): HtmlTagDescriptor => ({
            tag: 'link',
            attrs: { rel, crossorigin: true, href: base + file },
            injectTo: 'head',
          })
        const scripts = [...texts.map(({ fileName }) => fileName), views.fileName, ...views.imports].filter(
          (file) => file !== entry?.fileName,
        )
        const styles = [...(views.viteMetadata?.importedCss ?? [])]
        return [...styles.map(link('stylesheet')), ...scripts.map(link('modulepreload'))]
      },
    },
  }
}
