import { basename } from 'node:path'
import type { Plugin } from 'vite'

type Env = Readonly<Record<string, string>>

/** The shop's face in the page itself: the icon of the browser's tab, and what shows until scripts and styles have come. */
export function splash(): Plugin {
  let env: Env = {}
  return {
    name: 'splash',
    configResolved: (config) => void (env = config.env),
    transformIndexHtml: (_, { filename }) => {
      // The page of all views has nothing to wait for.
      if (basename(filename) !== 'index.html') return []
      const name = env['VITE_SHOP_NAME'] ?? ''
      const color = env['VITE_MAIN_COLOR'] ? `#${env['VITE_MAIN_COLOR']}` : '#222'
      const splashPicture = env['VITE_SPLASH']
      return [
        {
          tag: 'link',
          attrs: {
            rel: 'icon',
            href: env['VITE_ICON'] || `data:image/svg+xml,${encodeURIComponent(letterIcon(env))}`,
          },
          injectTo: 'head',
        },
        {
          tag: 'div',
          attrs: { id: 'splash' },
          children: splashPicture
            ? [{ tag: 'img', attrs: { src: splashPicture, alt: '' } }]
            : [{ tag: 'b', attrs: { style: `color: ${color}` }, children: escapeHtml(name) }],
          injectTo: 'body-prepend',
        },
      ]
    },
  }
}

/** The first letter of the shop's name on its colour. */
export function letterIcon({ VITE_SHOP_NAME = '', VITE_MAIN_COLOR }: Env): string {
  const [letter = ''] = VITE_SHOP_NAME.trim().toUpperCase()
  return `<svg xmlns="http://www.w3.org/2000/svg" width="64" height="64"><rect width="64" height="64" fill="#${VITE_MAIN_COLOR || '222'}"/><text x="32" y="46" text-anchor="middle" font-family="system-ui,sans-serif" font-size="40" font-weight="700" fill="#fff">${escapeHtml(letter)}</text></svg>`
}

export function escapeHtml(text: string): string {
  return text.replaceAll('&', '&amp;').replaceAll('<', '&lt;')
}
