import { autorun } from 'mobx'
import { HexColor } from '@/common/tools/HexColor'
import { currentLocale, textDirection } from '@/generated/locale'
import type { AppModel } from '@/models/AppModel'
import { applyTheme } from '@/widgets/common/theme'
import { colorStatusBar } from './device'

/** The document and the device's bars follow the language and the theme while the app runs. */
export function followSettings(app: AppModel) {
  autorun(() => {
    document.documentElement.lang = currentLocale()
    document.documentElement.dir = textDirection()
  })
  autorun(() => {
    // The splash is light, whatever the theme.
    const dark = app.appConfig !== undefined && app.darkTheme
    applyTheme({ dark, mainColor: HexColor(app.appConfig?.Setting.MainColor) })
    void colorStatusBar(dark)
  })
}
