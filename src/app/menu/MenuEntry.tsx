import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { Config, loginSettings } from '@/common/config'
import { printMistake } from '@/common/log'
import { isDisplayDesktop } from '@/common/tools/screen'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { MainTabControlDelegate, openCategory, rootNavigator, sideMenu } from '@/routes'
import { Badge } from '@/kit/Badge'
import { ConfiguredIcon } from '@/kit/ConfiguredIcon'
import { ExpansionInfo } from '@/kit/ExpansionInfo'
import type { IconName } from '@/kit/featherIcons'
import { ListRow } from '@/kit/list/ListRow'
import { CategoryTree } from '@/widgets/category/CategoryTree'
import { signOut } from '@/screens/users/signOut'
import styles from './MenuBar.module.css'

/** One entry of the side menu. A type that the app doesn't know shows nothing. */
export const MenuEntry = observer(function MenuEntry({ type }: { type: string }) {
  const isListing = Config.isListingType
  switch (type) {
    case 'home':
      return <TabRow icon="home" title={isListing ? S.home : S.shop} layout="home" />
    case 'categories':
      return <TabRow icon="grid" title={S.categories} layout="category" />
    case 'cart':
      return isListing ? null : <CartRow />
    case 'profile':
      return <TabRow icon="user" title={S.settings} layout="profile" />
    case 'blog':
      return <TabRow icon="book_open" title={S.blog} layout="blogs" />
    case 'web':
      return isDisplayDesktop() && <DesktopRows />
    case 'login':
      return <AccountRow />
    case 'category':
      return (
        <section className={styles.tree}>
          <ExpansionInfo title={<span className={styles.heading}>{S.byCategory}</span>} expand>
            <CategoryTree onChoose={openCategory} />
          </ExpansionInfo>
        </section>
      )
    default:
      printMistake(`[layout] no entry of the side menu is called "${type}"`)
      return null
  }
})

/** A desktop has no bar of tabs beside the menu: what the menu doesn't name elsewhere is named here. */
const DesktopRows = observer(function DesktopRows() {
  const items = useModels().app.layout.appConfig?.Drawer.items
  return (
    <>
      {!items?.includes('categories') && <TabRow icon="grid" title={S.categories} layout="category" />}
      <TabRow icon="search" title={S.search} layout="search" />
      {!items?.includes('profile') && <TabRow icon="user" title={S.settings} layout="profile" />}
    </>
  )
})

const CartRow = observer(function CartRow() {
  const { totalCartQuantity } = useModels().cart
  const badge = <Badge count={totalCartQuantity} />
  return <TabRow icon="shopping_bag" title={S.cart} layout="cart" end={badge} />
})

interface TabRowProps {
  /** Shows when the tab bar of the layout document names no icon. */
  icon: IconName
  title: string
  layout: string
  end?: ReactNode
}

/** Leads to a tab, or to the page of that name where no tab has it. */
const TabRow = observer(function TabRow({ icon, title, layout, end }: TabRowProps) {
  const open = () => {
    sideMenu.closeDrawer()
    MainTabControlDelegate.changeTab(layout)
  }
  const tab = useModels().app.layout.appConfig?.TabBar.find((entry) => entry.layout === layout)
  const sign = (
    <span className={styles.icon}>
      <ConfiguredIcon icon={tab?.icon || icon} />
    </span>
  )
  return (
    <div className={styles.entry} data-active={MainTabControlDelegate.current?.layout === layout}>
      <ListRow start={sign} title={title} end={end} arrow={false} onClick={open} />
    </div>
  )
})

const AccountRow = observer(function AccountRow() {
  const models = useModels()
  const { app, user } = models
  if (!user.loggedIn) return !app.lacksPlugin && <TabRow icon="log_in" title={S.signIn} layout="login" />
  const logout = async () => {
    sideMenu.closeDrawer()
    // Wait for the sign-out: it could otherwise undo a sign-in that follows at once.
    if (!(await signOut(models))) return
    if (!loginSettings.IsRequiredLogin) rootNavigator.reset('/dashboard', {}, { style: 'fade' })
  }
  return (
    <div className={styles.entry}>
      <ListRow icon="log_out" title={S.logout} arrow={false} onClick={() => void logout()} />
    </div>
  )
})
