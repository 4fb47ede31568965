import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import { CountryFlag } from '@/kit/CountryFlag'
import { Form } from '@/kit/Form'
import { Select } from '@/kit/Select'
import { Skeleton } from '@/kit/Skeleton'
import { TextField, type TextFieldProps } from '@/kit/TextField'
import { useCheckout } from '../CheckoutContext'
import type { AddressField } from './AddressForm'
import styles from './AddressStep.module.css'

/** The button that hands the form over stands outside of it. */
export const addressFormId = 'checkout-address'

export const AddressStep = observer(function AddressStep() {
  const { form, next } = useCheckout()
  return (
    <Form id={addressFormId} onSubmit={next}>
      <div className={styles.fields}>{form.isReady ? <Fields /> : <FieldSkeletons />}</div>
    </Form>
  )
})

const Fields = observer(function Fields() {
  const { form } = useCheckout()
  const { countryOptions, country, state, states } = form
  return (
    <>
      <Field name="firstName" label={S.firstName} autoComplete="given-name" autoCapitalize="words" half />
      <Field name="lastName" label={S.lastName} autoComplete="family-name" autoCapitalize="words" half />
      <Field name="phone" label={S.phoneNumber} autoComplete="tel" type="tel" />
      <Field name="email" label={S.email} autoComplete="email" type="email" />
      <h2 className={styles.heading}>{S.shippingAddress}</h2>
      <Select
        label={S.country}
        autoComplete="country"
        options={countryOptions.map(({ code, ...option }) => ({
          ...option,
          end: <CountryFlag code={code} />,
        }))}
        value={country?.id}
        error={form.problemOf('country')}
        disabled={countryOptions.length < 2}
        onChange={form.setCountry}
      />
      {states === undefined || states.length > 0 ? (
        <Select
          label={S.stateProvince}
          autoComplete="address-level1"
          options={(states ?? []).map(({ code, name }) => ({ value: code, label: name }))}
          value={state}
          error={form.problemOf('state')}
          disabled={states === undefined}
          onChange={(code) => form.set('state', code)}
        />
      ) : (
        <Field name="state" label={S.stateProvince} autoComplete="address-level1" />
      )}
      <Field name="city" label={S.city} autoComplete="address-level2" />
      <Field name="address1" label={S.streetName} autoComplete="address-line1" />
      <Field name="company" label={S.streetNameApartment} autoComplete="address-line2" half />
      <Field name="address2" label={S.streetNameBlock} autoComplete="address-line3" half />
      <Field name="postcode" label={S.zipCode} autoComplete="postal-code" autoCapitalize="characters" />
    </>
  )
})

interface FieldProps extends Omit<TextFieldProps, 'name' | 'value' | 'onChange'> {
  name: AddressField
  /** Shares its line with another one. */
  half?: boolean
}

const Field = observer(function Field({ name, half, ...rest }: FieldProps) {
  const { form } = useCheckout()
  return (
    <TextField
      {...rest}
      name={name}
      value={form.address[name] ?? ''}
      error={form.problemOf(name)}
      className={half ? styles.half : undefined}
      onChange={(value) => form.set(name, value)}
    />
  )
})

function FieldSkeletons() {
  return Array.from({ length: 8 }, (_, index) => (
    <Skeleton key={index} height={56} radius={12} className={index < 2 ? styles.half : undefined} />
  ))
}
