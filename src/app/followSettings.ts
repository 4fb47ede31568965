import { autorun } from 'mobx'
import { shopColor } from '@/common/config'
import { changeStatusBarColor } from '@/common/systemBars'
import { idle } from '@/common/tools/idle'
import { currentLocale, textDirection } from '@/messages/locale'
import type { AppModel } from '@/models/AppModel'
import { applyTheme } from '@/kit/theme'

/** The document and the device's own bars follow the language and the theme while the app runs. */
export function followSettings(app: AppModel) {
  const root = document.documentElement
  autorun(() => {
    root.lang = currentLocale()
    root.dir = textDirection()
  })
  autorun(() => {
    // The splash is light, whatever the theme.
    const dark = app.layout.appConfig !== undefined && app.darkTheme
    applyTheme({ dark, mainColor: app.layout.appConfig?.Setting.MainColor ?? shopColor })
    void changeStatusBarColor(dark)
    // Reading the colour right away would make the browser compute the styles of the whole page twice.
    void idle().then(colorBrowserBar)
  })
}

function colorBrowserBar() {
  const color = getComputedStyle(document.documentElement).getPropertyValue('--color-background').trim()
  document.querySelector('meta[name="theme-color"]')?.setAttribute('content', color)
}
