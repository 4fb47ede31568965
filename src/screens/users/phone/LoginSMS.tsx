import { observer } from 'mobx-react-lite'
import { useMemo } from 'react'
import { paymentSettings } from '@/common/config'
import { dialCodes } from '@/common/tools/dialCodes'
import { S } from '@/messages/S'
import { countryName } from '@/entities/Country'
import type { User } from '@/entities/User'
import { useClosePage, useNavigator } from '@/routes'
import { CountryFlag } from '@/kit/CountryFlag'
import { required } from '@/kit/form/checks'
import { Select } from '@/kit/form/Select'
import { TextField } from '@/kit/form/TextField'
import { useForm } from '@/kit/form/useForm'
import { StaggerAnimation } from '@/kit/StaggerAnimation'
import { AccountForm } from '../AccountForm'
import styles from './LoginSMS.module.css'
import { SentCode } from './SentCode'
import { VerifyCode } from './VerifyCode'

/** Signs in with a phone number, to which a code is sent. The page closes with the user. */
export const LoginSMS = observer(function LoginSMS() {
  const navigator = useNavigator()
  const closePage = useClosePage()
  const countries = useMemo(listCountries, [])

  const openCode = async (sent: SentCode) => {
    const user = await navigator.push<User>(() => <VerifyCode sent={sent} />)
    if (user) closePage(user)
  }

  const form = useForm({
    values: { country: paymentSettings.DefaultCountryISOCode, phone: '' },
    checks: { phone: required(S.phoneIsRequired) },
    send: ({ country, phone }) => new SentCode(wholeNumber(country, phone)).whenSent(),
    refusedField: 'phone',
    onDone: (sent) => void openCode(sent),
  })

  return (
    <AccountForm title={S.phoneNumberVerification} onSubmit={form.submit}>
      <div className={styles.number}>
        <Select {...form.field('country')} label={S.country} options={countries} />
        <TextField {...form.field('phone')} label={S.phone} autoComplete="tel" />
      </div>
      <StaggerAnimation busy={form.isBusy} titleButton={S.sendSMSCode} />
    </AccountForm>
  )
})

/** Phones fill in their number with the country's code already before it. */
function wholeNumber(country: string, phone: string): string {
  return phone.startsWith('+') ? phone : `${dialCodes.get(country) ?? ''} ${phone}`
}

/** Or the plus would stand behind the number in Arabic. */
const leftToRight = '\u200E'

function listCountries() {
  return [...dialCodes]
    .map(([value, code]) => {
      const label = countryName(value)
      const shown = leftToRight + code
      return { value, label, short: shown, note: shown, end: <CountryFlag code={value} /> }
    })
    .toSorted((one, other) => one.label.localeCompare(other.label))
}
