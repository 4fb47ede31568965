import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { ShopLogo } from '@/widgets/ShopLogo'
import styles from './MenuBar.module.css'
import { MenuEntry } from './MenuEntry'

/** The side menu: the shop's sign, the entries that its configuration names, and its categories. */
export const MenuBar = observer(function MenuBar() {
  const drawer = useModels().app.layout.appConfig?.Drawer
  return (
    <nav key={drawer?.key} aria-label={S.drawerLabel} className={styles.menu}>
      {drawer?.logo !== undefined && <ShopLogo className={styles.logo} image={drawer.logo} />}
      {drawer?.items.map((type) => (
        <MenuEntry key={type} type={type} />
      ))}
    </nav>
  )
})
