import { createRequire } from 'node:module'
import { join } from 'node:path'
import { editFile } from './editFile.ts'

const source = 'android/src/main/java/ee/forgr/capacitor_inappbrowser/WebViewDialog.java'

/**
 * On Android a page of the shop or a bank may open another app, where shoppers confirm a payment. The in-app browser
 * would let it open any screen of any app; it may open those that are made for it, as in the phone's own browser.
 */
export function guardBrowser(): void {
  const plugin = createRequire(import.meta.url).resolve('@capgo/inappbrowser/package.json')
  editFile(join(plugin, '..', source), [
    [
      /(?<=intent = Intent\.parseUri\(url, Intent\.URI_INTENT_SCHEME\);)/,
      ' intent.addCategory(Intent.CATEGORY_BROWSABLE); intent.setComponent(null); intent.setSelector(null);',
      'CATEGORY_BROWSABLE',
    ],
  ])
}
