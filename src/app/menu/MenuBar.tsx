import { observer } from 'mobx-react-lite'
import { useModels } from '@/models/useModels'
import styles from './MenuBar.module.css'
import { MenuEntry } from './MenuEntry'

/** The side menu: the shop's sign, the entries that its configuration names, and its categories. */
export const MenuBar = observer(function MenuBar() {
  const drawer = useModels().app.appConfig?.Drawer
  return (
    <nav key={drawer?.key} className={styles.menu}>
      {drawer?.logo && <img className={styles.logo} src={drawer.logo} alt="" />}
      {drawer?.items.map((type) => (
        <MenuEntry key={type} type={type} />
      ))}
    </nav>
  )
})
