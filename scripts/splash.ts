import type { Plugin } from 'vite'

/** What shows before any script or style has come: the shop's splash picture, or its name in its own colour. */
export function splash(): Plugin {
  let env: Record<string, string> = {}
  return {
    name: 'splash',
    configResolved: (config) => void (env = config.env),
    transformIndexHtml: () => [
      {
        tag: 'div',
        attrs: { id: 'splash' },
        children: env['VITE_SPLASH']
          ? [{ tag: 'img', attrs: { src: env['VITE_SPLASH'], alt: '' } }]
          : [
              {
                tag: 'b',
                attrs: { style: `color: #${env['VITE_MAIN_COLOR'] ?? ''}` },
                children: escapeHtml(env['VITE_SHOP_NAME'] ?? ''),
              },
            ],
        injectTo: 'body-prepend',
      },
    ],
  }
}

function escapeHtml(text: string): string {
  return text.replaceAll('&', '&amp;').replaceAll('<', '&lt;')
}
