import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import { sideMenu } from '@/routes'
import { IconButton } from '@/kit/IconButton'

/** Opens the side menu. On a desktop, where it stands beside the tabs, it shows and hides it. */
export const MenuButton = observer(function MenuButton() {
  return <IconButton icon="menu" label={S.openAppDrawerTooltip} onClick={sideMenu.toggle} />
})
