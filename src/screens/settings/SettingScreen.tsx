import { observer } from 'mobx-react-lite'
import { settingsItems } from '@/common/config'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { rootNavigator, useAfterFirstLayout } from '@/routes'
import { ListCard, ListRow } from '@/kit/list/ListRow'
import { AppBar } from '@/kit/page/AppBar'
import { Page } from '@/kit/page/Page'
import { MenuButton } from '@/widgets/MenuButton'
import { signOut } from '../users/signOut'
import { AccountHead } from './AccountHead'
import { RatingDialog } from './RatingDialog'
import type { SettingScreenProps } from './readSettingTab'
import { SettingEntry } from './SettingEntry'
import styles from './settings.module.css'
import { VendorAdmin } from './VendorAdmin'

/** The account and the settings of the app. */
export default observer(function SettingScreen({ settings = settingsItems, background }: SettingScreenProps) {
  const models = useModels()
  const { rating, user } = models
  useAfterFirstLayout(() => void rating.askInTime())
  return (
    <Page bar={<AppBar title={S.settings} home={<MenuButton />} />} grey padded narrow>
      <div className={styles.cards}>
        <AccountHead background={background} />
        {user.loggedIn && (
          <ListCard>
            <ListRow
              icon="edit"
              title={S.updateUserInfor}
              onClick={() => void rootNavigator.pushNamed('/update-user')}
            />
          </ListCard>
        )}
        <ListCard title={S.generalSetting}>
          {user.user?.isVender && (
            <>
              <VendorAdmin user={user.user} />
              <ListRow
                icon="shopping_bag"
                title={S.shopOrders}
                onClick={() => void rootNavigator.pushNamed('/vendor-orders')}
              />
            </>
          )}
          {settings.map((name) => (
            <SettingEntry key={name} name={name} />
          ))}
        </ListCard>
        {user.loggedIn && (
          <ListCard>
            <ListRow icon="log_out" title={S.logout} arrow={false} onClick={() => void signOut(models)} />
          </ListCard>
        )}
      </div>
      <RatingDialog />
    </Page>
  )
})
