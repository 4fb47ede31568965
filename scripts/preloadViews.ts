import type { HtmlTagDescriptor, Plugin } from 'vite'
import { ownLayout } from './ownLayout.ts'

/**
 * The page itself names what the app's first lines ask for, so that all of it comes together: the files of `showApp`,
 * the texts of the shop's language, and the layout document where it is one of the app's own files.
 */
export function preloadViews(): Plugin {
  let base = '/'
  let language = 'en'
  let layout: string | undefined
  return {
    name: 'preload-views',
    configResolved(config) {
      base = config.base
      language = config.env['VITE_LANGUAGE'] || 'en'
      layout = ownLayout(config.env)
    },
    transformIndexHtml: {
      order: 'post',
      handler(_, { chunk: entry, bundle = {} }) {
        const chunks = Object.values(bundle).filter((file) => file.type === 'chunk')
        const views = chunks.find(({ name }) => name === 'showApp')
        if (!views) return []
        const texts = chunks.filter(({ facadeModuleId }) => facadeModuleId?.endsWith(`/${language}.json`))
        const link =
          (rel: string, as?: string) =>
          (file: string): HtmlTagDescriptor => ({
            tag: 'link',
            attrs: { rel, ...(as && { as }), crossorigin: true, href: base + file },
            injectTo: 'head',
          })
        const scripts = [...texts.map(({ fileName }) => fileName), views.fileName, ...views.imports].filter(
          (file) => file !== entry?.fileName,
        )
        const styles = [...(views.viteMetadata?.importedCss ?? [])]
        return [
          ...styles.map(link('stylesheet')),
          ...(layout ? [link('preload', 'fetch')(layout)] : []),
          ...scripts.map(link('modulepreload')),
        ]
      },
    },
  }
}
