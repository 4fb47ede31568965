import { observer } from 'mobx-react-lite'
import { eventBus, EventOpenNativeDrawer, EventSwitchStateCustomDrawer } from '@/common/events'
import { isDisplayDesktop } from '@/common/tools/screen'
import { S } from '@/messages/S'
import { IconButton } from '@/kit/IconButton'
import { ShopLogo } from '../../ShopLogo'
import { SearchButton } from '../header/SearchButton'
import styles from './Logo.module.css'
import type { LogoProps } from './readLogo'

/** The logo and the name of the shop, between the menu button and the search button. */
export const Logo = observer(function Logo({
  showMenu,
  showLogo,
  showSearch,
  image,
  name,
  color,
}: LogoProps) {
  return (
    <div className={styles.bar}>
      <div style={{ color }}>
        {showMenu && <IconButton icon="menu" label={S.openAppDrawerTooltip} onClick={openMenu} />}
      </div>
      <div className={styles.sign}>
        {showLogo && <ShopLogo image={image} />}
        {name && <strong>{name}</strong>}
      </div>
      <div style={{ color }}>{showSearch && <SearchButton />}</div>
    </div>
  )
})

function openMenu() {
  eventBus.fire(isDisplayDesktop() ? new EventSwitchStateCustomDrawer() : new EventOpenNativeDrawer())
}
