import { observer } from 'mobx-react-lite'
import type { ComponentType } from 'react'
import { aboutUsUrl, advancedSettings, appRatingSettings, Config } from '@/common/config'
import { getLanguages } from '@/common/languages'
import { printMistake } from '@/common/log'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { useNavigator, VendeloNavigate } from '@/routes'
import { Switch } from '@/kit/form/Switch'
import { ListRow } from '@/kit/list/ListRow'
import { lazyPart } from '@/kit/loading/lazyPart'
import { openWebPage } from '@/widgets/webPage/openWebPage'
import { PrivacyScreen } from '@/screens/users/PrivacyScreen'
import { UserPoint } from '@/screens/users/UserPoint'
import { Currencies } from './Currencies'
import { Language } from './Language'
import { NotificationRows } from './NotificationRows'

const OwnProductsRow = observer(function OwnProductsRow() {
  const { user } = useModels().user
  if (!user?.isVender) return null
  return (
    <ListRow
      icon="box"
      title={S.myProducts}
      onClick={() => void VendeloNavigate.pushNamed('/product-sell')}
    />
  )
})

const UnreadMessages = lazyPart(async () => (await import('../chat/UnreadMessages')).UnreadMessages)

const ChatRow = observer(function ChatRow() {
  const { user } = useModels()
  if (!user.loggedIn || !advancedSettings.EnableFirebase || !Config.isVendorType) return null
  return (
    <ListRow
      icon="message_circle"
      title={S.conversations}
      value={<UnreadMessages />}
      onClick={() => void VendeloNavigate.pushNamed('/list-chat')}
    />
  )
})

/** Guests have a history only of what they have ordered on this device. */
const OrderRow = observer(function OrderRow() {
  const { guestOrder, user } = useModels()
  if (!user.loggedIn && guestOrder.items.length === 0) return null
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
      value={products.length > 0 ? S.nItems(products.length) : undefined}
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
  // Nobody tells the rates.
  if (app.lacksPlugin) return null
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

const PointRow = observer(function PointRow() {
  const { point, user } = useModels()
  const navigator = useNavigator()
  if (!user.loggedIn || !advancedSettings.EnablePointReward) return null
  return (
    <ListRow
      icon="award"
      title={S.myPoints}
      value={point.point?.points}
      onClick={() => void navigator.push(() => <UserPoint />, { style: 'slide' })}
    />
  )
})

const RatingRow = observer(function RatingRow() {
  const { rating } = useModels()
  if (!advancedSettings.EnableRating || appRatingSettings.disable || !rating.storePage) return null
  return <ListRow icon="star" title={S.rateTheApp} onClick={rating.ask} />
})

const PrivacyRow = observer(function PrivacyRow() {
  const navigator = useNavigator()
  return (
    <ListRow
      icon="file_text"
      title={S.agreeWithPrivacy}
      onClick={() => void navigator.push(() => <PrivacyScreen />, { style: 'slide' })}
    />
  )
})

const AboutRow = observer(function AboutRow() {
  return <ListRow icon="info" title={S.aboutUs} onClick={() => void openWebPage(aboutUsUrl, S.aboutUs)} />
})

const UnknownRow = observer(function UnknownRow({ name }: { name: string }) {
  printMistake(`[layout] no row of the account is called "${name}"`)
  return <ListRow icon="alert_circle" title={S.dataEmpty} />
})

/** The rows of the settings screen, by the names that the layout document has for them. */
export const settingRows: Readonly<Record<string, ComponentType>> = {
  products: OwnProductsRow,
  chat: ChatRow,
  order: OrderRow,
  wishlist: WishListRow,
  notifications: NotificationRows,
  language: LanguageRow,
  currencies: CurrencyRow,
  darkTheme: ThemeRow,
  point: PointRow,
  rating: RatingRow,
  privacy: PrivacyRow,
  about: AboutRow,
}

/** A row of the settings screen. One with an unknown name says that there is nothing. */
export function SettingEntry({ name }: { name: string }) {
  const Row = Object.hasOwn(settingRows, name) ? settingRows[name] : undefined
  return Row ? <Row /> : <UnknownRow name={name} />
}
