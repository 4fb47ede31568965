import { observer } from 'mobx-react-lite'
import { Fragment } from 'react'
import type { Address } from '@/entities/Address'
import { countryName } from '@/entities/Country'
import styles from './AddressText.module.css'

interface AddressTextProps {
  address: Address
  /** The name of the state, where it is known; the address has no more than its code. */
  state?: string | undefined
}

/** Some codes are what people write, such as NY. Others, such as DE-BE, JP13 or M, are the shop's own. */
const isWritten = (state: string) => !/^[A-Z]$|^[A-Z]{2}[-\d]/.test(state)

/** An address as one would write it on the parcel, and how to reach whoever it is for. */
export const AddressText = observer(function AddressText({
  address,
  state = address.state,
}: AddressTextProps) {
  const { firstName, lastName, address1, company, address2, postcode, city, country, phone, email } = address
  const lines = [
    [address1, company, address2].filter(Boolean).join(', '),
    [[postcode, city].filter(Boolean).join(' '), state && state !== city && isWritten(state) && state]
      .filter(Boolean)
      .join(', '),
    country && countryName(country),
  ]
  const contacts = [phone, email].filter(Boolean)
  return (
    <address className={styles.address}>
      <b>
        {firstName} {lastName}
      </b>
      {lines.filter(Boolean).map((line) => (
        <span key={line}>
          <bdi>{line}</bdi>
        </span>
      ))}
      {contacts.length > 0 && (
        <span className={styles.contact}>
          {contacts.map((contact, i) => (
            <Fragment key={contact}>
              {i > 0 && ' · '}
              <bdi>{contact}</bdi>
            </Fragment>
          ))}
        </span>
      )}
    </address>
  )
})
