import { observer } from 'mobx-react-lite'
import { loginSettings, settingsItems } from '@/common/config'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { rootNavigator } from '@/routes'
import { ListCard, ListRow } from '@/kit/ListRow'
import { Page } from '@/kit/Page'
import { AccountHead } from './AccountHead'
import type { SettingScreenProps } from './readSettingTab'
import { SettingEntry } from './SettingEntry'
import { VendorAdmin } from './VendorAdmin'
import styles from './settings.module.css'

/** The account and the settings of the app. */
const SettingScreen = observer(function SettingScreen({
  settings = settingsItems,
  background,
}: SettingScreenProps) {
  const { user } = useModels()
  const logout = async () => {
    await user.logout()
    if (loginSettings.IsRequiredLogin) rootNavigator.reset('/login')
  }
  return (
    <Page title={S.settings} grey padded narrow>
      <div className={styles.cards}>
        <AccountHead background={background} />
        <ListCard title={S.generalSetting}>
          {user.user?.isVender && <VendorAdmin user={user.user} />}
          {settings.map((name) => (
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
