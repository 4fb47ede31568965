import { observer } from 'mobx-react-lite'
import type { ComponentType } from 'react'
import { aboutUsUrl } from '@/common/config'
import { getLanguages } from '@/common/languages'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { useNavigator, VendeloNavigate } from '@/routes'
import { ListRow } from '@/kit/ListRow'
import { Switch } from '@/kit/Switch'
import { openWebPage } from '@/widgets/payment/openWebPage'
import { Currencies } from './Currencies'
import { Language } from './Language'

const OrderRow = observer(function OrderRow() {
  return (
    <ListRow
      icon="package"
      title={S.orderHistory}
      onClick={() => void VendeloNavigate.pushNamed('/orders')}
    />
  )
})

const WishListRow = observer(function WishListRow() {
  const { products } = useModels().wishList
  return (
    <ListRow
      icon="heart"
      title={S.myWishList}
      value={products.length || undefined}
      onClick={() => void VendeloNavigate.pushNamed('/wishlist')}
    />
  )
})

const LanguageRow = observer(function LanguageRow() {
  const { app } = useModels()
  const navigator = useNavigator()
  return (
    <ListRow
      icon="globe"
      title={S.language}
      value={getLanguages().find(({ code }) => code === app.langCode)?.name}
      onClick={() => void navigator.push(() => <Language />, { style: 'slide' })}
    />
  )
})

const CurrencyRow = observer(function CurrencyRow() {
  const { app } = useModels()
  const navigator = useNavigator()
  return (
    <ListRow
      icon="dollar_sign"
      title={S.currencies}
      value={app.currencyCode}
      onClick={() => void navigator.push(() => <Currencies />, { style: 'slide' })}
    />
  )
})

const ThemeRow = observer(function ThemeRow() {
  const { app } = useModels()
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
})

const AboutRow = observer(function AboutRow() {
  return <ListRow icon="info" title={S.aboutUs} onClick={() => void openWebPage(aboutUsUrl, S.aboutUs)} />
})

/** The rows of the settings screen, by the names that the layout document has for them. */
const rows: Readonly<Record<string, ComponentType>> = {
  order: OrderRow,
  wishlist: WishListRow,
  language: LanguageRow,
  currencies: CurrencyRow,
  darkTheme: ThemeRow,
  about: AboutRow,
}

/** A row of the settings screen. One with an unknown name isn't shown. */
export function SettingEntry({ name }: { name: string }) {
  const Row = Object.hasOwn(rows, name) ? rows[name] : undefined
  return Row && <Row />
}
