import { observer } from 'mobx-react-lite'
import { eventBus, EventOpenNativeDrawer, EventSwitchStateCustomDrawer } from '@/common/events'
import { HexColor } from '@/common/tools/HexColor'
import { filledText, flag } from '@/common/tools/read'
import { isDisplayDesktop } from '@/common/tools/screen'
import { controls } from '@/messages/controls'
import { S } from '@/messages/S'
import { IconButton } from '@/kit/IconButton'
import type { SectionProps } from './DynamicLayout'
import { SearchButton } from './header/SearchButton'
import styles from './Logo.module.css'

interface LogoProps extends SectionProps {
  /** Of the buttons; the entry's own by default. */
  color?: string | undefined
}

/** The shop's sign between the way to the menu and the way to the search. */
export const Logo = observer(function Logo({ config, color = HexColor(config.color) }: LogoProps) {
  const name = filledText(config.name)
  return (
    <div className={styles.bar}>
      <div style={{ color }}>
        {flag(config.showMenu) && (
          <IconButton icon="menu" label={controls.openAppDrawerTooltip} onClick={openMenu} />
        )}
      </div>
      <div className={styles.sign}>
        {flag(config.showLogo) && (
          <img src={filledText(config.image) ?? 'assets/images/logo.png'} alt={name ? '' : S.home} />
        )}
        {name && <strong>{name}</strong>}
      </div>
      <div style={{ color }}>{flag(config.showSearch) && <SearchButton />}</div>
    </div>
  )
})

function openMenu() {
  eventBus.fire(isDisplayDesktop() ? new EventSwitchStateCustomDrawer() : new EventOpenNativeDrawer())
}
