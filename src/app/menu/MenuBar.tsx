import { observer } from 'mobx-react-lite'
import { filledText, flag, isRecord, list, text } from '@/common/tools/read'
import { useModels } from '@/models/useModels'
import styles from './MenuBar.module.css'
import { MenuEntry } from './MenuEntry'

const defaultDrawer = {
  logo: 'assets/images/logo.png',
  items: ['home', 'categories', 'cart', 'profile', 'login', 'category'].map((type) => ({ type })),
}

/** The side menu: the shop's sign, the entries that its configuration names, and its categories. */
export const MenuBar = observer(function MenuBar() {
  const drawer = useModels().app.appConfig?.Drawer ?? defaultDrawer
  const logo = filledText(drawer.logo)
  const types = list(drawer.items).flatMap((item) =>
    isRecord(item) && flag(item.show) !== false ? (text(item.type) ?? []) : [],
  )
  return (
    <nav key={text('key' in drawer ? drawer.key : undefined)} className={styles.menu}>
      {logo && <img className={styles.logo} src={logo} alt="" />}
      {types.map((type) => (
        <MenuEntry key={type} type={type} />
      ))}
    </nav>
  )
})
