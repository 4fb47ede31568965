import { observer } from 'mobx-react-lite'
import { mapSettings } from '@/common/config'
import { isSafeLink } from '@/common/tools/openLink'
import { capitalize } from '@/common/tools/text'
import { S } from '@/messages/S'
import type { Store } from '@/entities/Store'
import { Empty } from '@/kit/Empty'
import { featherIcons, type IconName } from '@/kit/featherIcons'
import { launch } from '@/kit/launch'
import { ListCard, ListRow } from '@/kit/list/ListRow'
import { directionsTo } from '@/widgets/store/directionsTo'
import styles from './Contact.module.css'
import { StoreMap } from './StoreMap'

/** How to reach a store, and where it is. */
export const Contact = observer(function Contact({ store }: { store: Store }) {
  const { address, phone, email, website, socials } = store
  const links = Object.entries(socials)
  const isOwnSite = website && !links.some(([, link]) => link === website)
  const directions = directionsTo(store)
  const rows = [
    address && <ListRow key="address" icon="map_pin" title={<bdi>{address}</bdi>} onClick={directions} />,
    phone && <LinkRow key="phone" icon="phone" title={phone} link={`tel:${phone}`} />,
    email && <LinkRow key="email" icon="mail" title={email} link={`mailto:${email}`} />,
    isOwnSite && <LinkRow key="website" icon="globe" title={website} link={website} />,
    ...links.map(([name, link]) => (
      <LinkRow key={name} icon={iconOf(name)} title={capitalize(name)} link={pageOn(name, link)} />
    )),
  ].filter(Boolean)
  if (rows.length === 0 && !directions) return <Empty icon="phone_off" title={S.dataEmpty} />
  return (
    <div className={styles.contact}>
      {directions && mapSettings.tilesUrl && <StoreMap store={store} onOpen={directions} />}
      {rows.length > 0 && <ListCard>{rows}</ListCard>}
    </div>
  )
})

interface LinkRowProps {
  icon: IconName
  title: string
  /** As the vendor wrote it: web addresses may lack their beginning. */
  link: string
}

function LinkRow({ icon, title, link }: LinkRowProps) {
  const address = /^[a-z]+:/i.test(link) ? link : `https://${link}`
  if (!isSafeLink(address)) return null
  return <ListRow icon={icon} title={<bdi>{title}</bdi>} onClick={() => void launch(address)} />
}

/** Some vendors write only what they are called on a network. */
function pageOn(network: string, link: string): string {
  return link.includes('/') ? link : `${network}.com/${link}`
}

function iconOf(network: string): IconName {
  return featherIcons.find((icon) => icon === network) ?? 'link'
}
