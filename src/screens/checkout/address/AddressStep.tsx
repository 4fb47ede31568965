import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import { Button } from '@/kit/Button'
import { CountryFlag } from '@/kit/CountryFlag'
import { Form } from '@/kit/form/Form'
import { Select } from '@/kit/form/Select'
import { TextField } from '@/kit/form/TextField'
import { Failure } from '@/kit/loading/Failure'
import { showSnackBar } from '@/kit/notices/showSnackBar'
import { Skeleton } from '@/kit/Skeleton'
import { useCheckout } from '../CheckoutContext'
import { addressBook } from './addressBook'
import { AddressSources } from './AddressSources'
import styles from './AddressStep.module.css'

/** The button that hands the form over stands outside of it. */
export const addressFormId = 'checkout-address'

export const AddressStep = observer(function AddressStep() {
  const { form, next, opening } = useCheckout()
  if (!form.isReady && opening.error !== undefined)
    return <Failure error={opening.error} onRetry={() => void opening.reload()} />
  return (
    <Form id={addressFormId} onSubmit={next}>
      {/* What a browser fills in can lie in another country, which has to be among the options by then. */}
      <div className={styles.fields} onFocus={() => void form.loadCountries()}>
        {form.isReady ? <Fields /> : <FieldSkeletons />}
      </div>
    </Form>
  )
})

const Fields = observer(function Fields() {
  const { form } = useCheckout()
  const { countries, countryOptions, country, states } = form
  const { field } = form.fields
  const save = async () => {
    if (!form.fields.accept()) return
    const isNew = await addressBook.save(form.address)
    showSnackBar(isNew ? S.youHaveBeenSaveAddressYourLocal : S.yourAddressExistYourLocal)
  }
  return (
    <>
      <TextField
        {...field('firstName')}
        label={S.firstName}
        autoComplete="given-name"
        className={styles.half}
      />
      <TextField
        {...field('lastName')}
        label={S.lastName}
        autoComplete="family-name"
        className={styles.half}
      />
      <TextField {...field('phone')} label={S.phoneNumber} autoComplete="tel" />
      <TextField {...field('email')} label={S.email} autoComplete="email" />
      <h2 className={styles.heading}>{S.shippingAddress}</h2>
      <AddressSources />
      <Select
        {...field('country')}
        label={S.country}
        autoComplete="country"
        options={countryOptions.map(({ value, label }) => ({
          value,
          label,
          end: <CountryFlag code={value} />,
        }))}
        value={country?.code}
        disabled={countries?.length === 1}
        onOpen={form.loadCountries}
        onChange={form.setCountry}
      />
      {states === undefined || states.length > 0 ? (
        <Select
          {...field('state')}
          label={S.stateProvince}
          autoComplete="address-level1"
          options={(states ?? []).map(({ code, name }) => ({ value: code, label: name }))}
          disabled={states === undefined}
        />
      ) : (
        form.needsState && (
          <TextField {...field('state')} label={S.stateProvince} autoComplete="address-level1" />
        )
      )}
      <TextField {...field('city')} label={S.city} autoComplete="address-level2" />
      <TextField {...field('address1')} label={S.streetName} autoComplete="address-line1" />
      <TextField {...field('address2')} label={S.streetNameBlock} autoComplete="address-line2" />
      <TextField
        {...field('company')}
        label={S.streetNameApartment}
        autoComplete="address-line3"
        className={styles.half}
      />
      <TextField
        {...field('postcode')}
        label={S.zipCode}
        autoComplete="postal-code"
        className={styles.half}
      />
      <Button look="plain" size="s" icon="bookmark" onClick={() => void save()}>
        {S.saveAddress}
      </Button>
    </>
  )
})

function FieldSkeletons() {
  return Array.from({ length: 8 }, (_, index) => (
    <Skeleton key={index} height={56} radius={12} className={index < 2 ? styles.half : undefined} />
  ))
}
