import { observer } from 'mobx-react-lite'
import { Config, loginSettings, vendorSettings } from '@/common/config'
import type { ShopError } from '@/common/http/ShopError'
import { S } from '@/messages/S'
import type { User } from '@/entities/User'
import { useModels } from '@/models/useModels'
import { rootNavigator, useClosePage, useNavigator, type Routes } from '@/routes'
import { Checkbox } from '@/kit/form/Checkbox'
import { all, email, required } from '@/kit/form/checks'
import { TextField } from '@/kit/form/TextField'
import { useForm } from '@/kit/form/useForm'
import { StaggerAnimation } from '@/kit/StaggerAnimation'
import { AccountForm } from './AccountForm'
import { OtherWay } from './OtherWay'
import { PrivacyScreen } from './PrivacyScreen'
import styles from './RegistrationScreen.module.css'
import { useArrival } from './useArrival'
import { useWelcome } from './useWelcome'

/** Opens an account, also one to sell with, and signs its owner in. */
export default observer(function RegistrationScreen({ fromLogin }: Routes['/register']) {
  const { user } = useModels()
  const navigator = useNavigator()
  const closePage = useClosePage()
  const welcome = useWelcome()
  // The page that asked the shopper to sign in goes on by itself.
  const goOn = (signedIn: User) => (fromLogin ? closePage(signedIn) : welcome(signedIn))
  useArrival(goOn)
  const { showPhoneNumberWhenRegister: hasPhone, requirePhoneNumberWhenRegister: needsPhone } = loginSettings
  const canSell = vendorSettings.VendorRegister && Config.isVendorType

  const form = useForm({
    name: 'registration',
    values: {
      firstName: '',
      lastName: '',
      phoneNumber: '',
      username: '',
      password: '',
      isVendor: false,
      agrees: false,
    },
    checks: {
      firstName: required(S.firstNameIsRequired),
      lastName: required(S.lastNameIsRequired),
      phoneNumber: hasPhone && needsPhone ? required(S.phoneIsRequired) : () => undefined,
      username: all(required(S.emailIsRequired), email(S.invalidEmail)),
      password: required(S.enterYourPassword),
      agrees: required(S.pleaseAgreeTerms),
    },
    send: (account) => user.createUser({ ...account, phoneNumber: account.phoneNumber || undefined }),
    refusedField,
    onDone: (signedIn) => goOn(signedIn),
  })

  const openLogin = () => {
    if (navigator.canPop) closePage()
    else rootNavigator.reset('/login')
  }

  return (
    <AccountForm
      name={form.name}
      title={S.createAnAccount}
      onSubmit={form.submit}
      end={
        <OtherWay text={S.or} onClick={openLogin}>
          {S.loginToYourAccount}
        </OtherWay>
      }
    >
      <div className={styles.names}>
        <TextField
          {...form.field('firstName')}
          label={S.firstName}
          autoComplete="given-name"
          showCancelIcon
        />
        <TextField {...form.field('lastName')} label={S.lastName} autoComplete="family-name" showCancelIcon />
      </div>
      {hasPhone && (
        <TextField {...form.field('phoneNumber')} label={S.phone} autoComplete="tel" showCancelIcon />
      )}
      <TextField {...form.field('username')} label={S.enterYourEmail} autoComplete="email" />
      <TextField {...form.field('password')} label={S.enterYourPassword} autoComplete="new-password" />
      {canSell && <Checkbox {...form.box('isVendor')}>{S.registerAsVendor}</Checkbox>}
      <Checkbox {...form.box('agrees')}>
        {S.iwantToCreateAccount}
        <br />
        {S.iAgree}{' '}
        <button
          type="button"
          className={styles.privacy}
          onClick={() => void navigator.push(() => <PrivacyScreen />)}
        >
          {S.agreeWithPrivacy}
        </button>
      </Checkbox>
      <StaggerAnimation busy={user.loading || form.isBusy} titleButton={S.createAnAccount} />
    </AccountForm>
  )
})

/** The name of the account is the e-mail address: whatever isn't about the password is about that. */
function refusedField({ code = '' }: ShopError) {
  return code.includes('password') ? 'password' : 'username'
}
