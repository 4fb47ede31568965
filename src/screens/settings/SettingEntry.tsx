import { observer } from 'mobx-react-lite'
import { aboutUsUrl } from '@/common/config'
import { getLanguages } from '@/common/languages'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { useNavigator } from '@/routes'
import { ListRow } from '@/kit/ListRow'
import { Switch } from '@/kit/Switch'
import { openWebPage } from '@/widgets/payment/openWebPage'
import { Currencies } from './Currencies'
import { Language } from './Language'

/** One entry of the settings, by the name that the shop's configuration gives it. */
export const SettingEntry = observer(function SettingEntry({ name }: { name: string }) {
  const { app } = useModels()
  const navigator = useNavigator()
  switch (name) {
    case 'language':
      return (
        <ListRow
          icon="globe"
          title={S.language}
          value={getLanguages().find(({ code }) => code === app.langCode)?.name}
          onClick={() => void navigator.push(() => <Language />, { style: 'slide' })}
        />
      )
    case 'currencies':
      return (
        <ListRow
          icon="dollar_sign"
          title={S.currencies}
          value={app.currencyCode}
          onClick={() => void navigator.push(() => <Currencies />, { style: 'slide' })}
        />
      )
    case 'darkTheme':
      return (
        <ListRow
          icon={app.darkTheme ? 'sun' : 'moon'}
          title={S.darkTheme}
          end={
            <Switch
              aria-label={S.darkTheme}
              checked={app.darkTheme}
              onChange={(dark) => void app.updateTheme(dark)}
            />
          }
        />
      )
    case 'about':
      return <ListRow icon="info" title={S.aboutUs} onClick={() => void openWebPage(aboutUsUrl, S.aboutUs)} />
    default:
      return null
  }
})
