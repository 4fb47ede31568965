import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import { countryName } from '@/entities/Country'
import { useModels } from '@/models/useModels'
import { Button } from '@/kit/Button'
import { useCheckout } from '../CheckoutContext'
import styles from './ShippingAddressInfo.module.css'

/** Where the order goes and whom the shop reaches, as one would write it on the parcel. */
export const ShippingAddressInfo = observer(function ShippingAddressInfo() {
  const { address } = useModels().cart
  const { form, goTo } = useCheckout()
  if (!address) return null
  const { firstName, lastName, address1, company, address2, postcode, city, country, phone, email } = address
  const state = form.states?.find(({ code }) => code === address.state)?.name ?? address.state
  const lines = [
    [address1, company, address2].filter(Boolean).join(', '),
    [[postcode, city].filter(Boolean).join(' '), state !== city && state].filter(Boolean).join(', '),
    country && countryName(country),
  ]
  return (
    <section className={styles.address}>
      <div className={styles.head}>
        <h2>{S.shippingAddress}</h2>
        <Button look="plain" size="s" onClick={() => goTo('address')}>
          {S.change}
        </Button>
      </div>
      <address>
        <b>
          {firstName} {lastName}
        </b>
        {lines.filter(Boolean).map((line) => (
          <span key={line}>
            <bdi>{line}</bdi>
          </span>
        ))}
        <span className={styles.contact}>
          <bdi>{phone}</bdi> · <bdi>{email}</bdi>
        </span>
      </address>
    </section>
  )
})
