import icons from 'feather-icons/dist/icons.json' with { type: 'json' }
import type { Plugin } from 'vite'
import { featherIcons } from '../../src/kit/featherIcons.ts'

/**
 * Puts the shapes of all icons into the page itself. They cost no JavaScript and no
 * request, and the first page shows with its icons.
 */
export function iconSprite(): Plugin {
  const shapes: Record<string, string> = icons
  const symbols = featherIcons.map((name) => {
    const shape = shapes[name.replaceAll('_', '-')]
    if (!shape) throw new Error(`No shape for the icon ${name}`)
    return `<symbol id="icon-${name}" viewBox="0 0 24 24">${shape.replaceAll(/><\/\w+>/g, '/>')}</symbol>`
  })
  return {
    name: 'icon-sprite',
    transformIndexHtml: () => [
      {
        tag: 'svg',
        // Shapes that aren't shown cost no styles when the theme or the language changes.
        attrs: { style: 'display:none' },
        children: symbols.join(''),
        injectTo: 'body-prepend',
      },
    ],
  }
}
