import { autorun } from 'mobx'
import { changeStatusBarColor } from '@/common/systemBars'
import { HexColor } from '@/common/tools/HexColor'
import { currentLocale, textDirection } from '@/generated/locale'
import type { AppModel } from '@/models/AppModel'
import { applyTheme } from '@/widgets/common/theme'

/** The document and the device's own bars follow the language and the theme while the app runs. */
export function followSettings(app: AppModel) {
  const root = document.documentElement
  autorun(() => {
    root.lang = currentLocale()
    root.dir = textDirection()
  })
  autorun(() => {
    // The splash is light, whatever the theme.
    const dark = app.appConfig !== undefined && app.darkTheme
    applyTheme({ dark, mainColor: HexColor(app.appConfig?.Setting.MainColor) })
    const background = getComputedStyle(root).getPropertyValue('--color-background').trim()
    document.querySelector('meta[name="theme-color"]')?.setAttribute('content', background)
    void changeStatusBarColor(dark)
  })
}
