import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { en } from '../../src/messages/own/en.ts'
import { escapeHtml } from '../build/splash.ts'

const catalogues = join(import.meta.dirname, '../../src/messages/own')

/** What phones show whose browser is too old for the app. Nothing in it may be new, either. */
export function oldBrowserPage({
  VITE_SHOP_NAME = '',
  VITE_MAIN_COLOR,
}: Readonly<Record<string, string>>): string {
  const texts: Record<string, string> = { en: en.updateBrowser }
  for (const file of readdirSync(catalogues).filter((name) => name.endsWith('.json'))) {
    texts[file.slice(0, 2)] = JSON.parse(readFileSync(join(catalogues, file), 'utf8')).updateBrowser
  }
  return `<!doctype html>
<html>
  <head>
    <meta charset="utf-8">
    <meta name="viewport" content="width=device-width">
    <style>
      body { margin: 30vh 32px 0; font: 17px/1.5 sans-serif; text-align: center; color: #222; background: #fff }
      h1 { font-size: 28px; color: #${VITE_MAIN_COLOR || '222'} }
    </style>
  </head>
  <body>
    <h1>${escapeHtml(VITE_SHOP_NAME)}</h1>
    <p id="text" dir="auto"></p>
    <script>
      var texts = ${JSON.stringify(texts)}
      document.getElementById('text').textContent = texts[navigator.language.slice(0, 2)] || texts.en
    </script>
  </body>
</html>
`
}
