import { observer } from 'mobx-react-lite'
import { loginSettings, settingsItems } from '@/common/config'
import { filledText, texts } from '@/common/tools/read'
import { S } from '@/messages/S'
import type { LayoutEntry } from '@/models/LayoutConfig'
import { useModels } from '@/models/useModels'
import { rootNavigator } from '@/routes'
import { ListCard, ListRow } from '@/kit/ListRow'
import { Page } from '@/kit/Page'
import { AccountHead } from './AccountHead'
import { SettingEntry } from './SettingEntry'
import { VendorAdmin } from './VendorAdmin'
import styles from './settings.module.css'

interface SettingScreenProps {
  /** Of the tab that shows the screen; it may name the entries and the picture at the head. */
  entry?: LayoutEntry
}

/** Who is signed in, and what the shopper can set. */
const SettingScreen = observer(function SettingScreen({ entry }: SettingScreenProps) {
  const { user } = useModels()
  const names = entry?.settings ? texts(entry.settings) : settingsItems
  const logout = async () => {
    await user.logout()
    if (loginSettings.IsRequiredLogin) rootNavigator.reset('/login')
  }
  return (
    <Page title={S.settings} grey padded narrow>
      <div className={styles.cards}>
        <AccountHead background={filledText(entry?.background)} />
        <ListCard title={S.generalSetting}>
          {user.user?.isVender && <VendorAdmin user={user.user} />}
          {names.map((name) => (
            <SettingEntry key={name} name={name} />
          ))}
        </ListCard>
        {user.loggedIn && (
          <ListCard>
            <ListRow icon="log_out" title={S.logout} arrow={false} onClick={() => void logout()} />
          </ListCard>
        )}
      </div>
    </Page>
  )
})

export default SettingScreen
