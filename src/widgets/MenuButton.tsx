import { observer } from 'mobx-react-lite'
import { eventBus, EventOpenNativeDrawer, EventSwitchStateCustomDrawer } from '@/common/events'
import { isDisplayDesktop } from '@/common/tools/screen'
import { S } from '@/messages/S'
import { IconButton } from '@/kit/IconButton'

/** Opens the side menu. On a desktop, where it stands beside the tabs, it shows and hides it. */
export const MenuButton = observer(function MenuButton() {
  return <IconButton icon="menu" label={S.openAppDrawerTooltip} onClick={openMenu} />
})

function openMenu() {
  eventBus.fire(isDisplayDesktop() ? new EventSwitchStateCustomDrawer() : new EventOpenNativeDrawer())
}
