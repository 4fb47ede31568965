import { observer } from 'mobx-react-lite'
import { serverSettings } from '@/common/config'
import { S } from '@/messages/S'
import type { User } from '@/entities/User'
import { useModels } from '@/models/useModels'
import { rootNavigator, useClosePage, useNavigator, type Routes } from '@/routes'
import { Button } from '@/kit/Button'
import { required } from '@/kit/checks'
import { showSnackBar } from '@/kit/showSnackBar'
import { StaggerAnimation } from '@/kit/StaggerAnimation'
import { TextField } from '@/kit/TextField'
import { useForm } from '@/kit/useForm'
import { openShopPage } from '@/widgets/payment/openShopPage'
import { AccountForm } from './AccountForm'
import { ForgotPassword } from './ForgotPassword'
import styles from './LoginScreen.module.css'
import { OtherSignIns } from './OtherSignIns'

const LoginScreen = observer(function LoginScreen({ fromCart, onLoggedIn }: Routes['/login']) {
  const { user } = useModels()
  const navigator = useNavigator()
  const closePage = useClosePage()

  const goOn = (signedIn: User) => {
    if (onLoggedIn) {
      onLoggedIn()
      return
    }
    if (!fromCart && signedIn.name) showSnackBar(`${S.welcome} ${signedIn.name}!`)
    // The app may have started with this page, when it requires a login; then there is none to go back to.
    if (rootNavigator.pages[0]?.name === '/dashboard') closePage(signedIn)
    else rootNavigator.reset('/dashboard', {}, { style: 'fade' })
  }

  const form = useForm({
    values: { username: user.owner?.username ?? '', password: '' },
    checks: { username: required(S.emptyUsername), password: required(S.enterYourPassword) },
    send: user.login,
    refusedField: 'password',
    onDone: goOn,
  })

  const resetPassword = () => {
    const url = serverSettings.forgetPassword
    if (url) void openShopPage({ url, title: S.resetPassword })
    else void navigator.push(() => <ForgotPassword username={form.values.username} />)
  }

  return (
    <AccountForm
      title={S.loginToYourAccount}
      note={user.isExpired ? S.signedOutByShop : undefined}
      onSubmit={form.submit}
      end={
        <>
          <OtherSignIns onSignedIn={goOn} />
          <p className={styles.register}>
            {S.dontHaveAccount}
            <Button look="plain" onClick={() => void navigator.pushNamed('/register')}>
              {S.signup}
            </Button>
          </p>
        </>
      }
    >
      <TextField {...form.field('username')} label={S.username} autoComplete="username" />
      <TextField {...form.field('password')} label={S.password} autoComplete="current-password" />
      <Button look="plain" size="s" className={styles.reset} onClick={resetPassword}>
        {S.resetPassword}
      </Button>
      <StaggerAnimation type="submit" busy={user.loading} titleButton={S.signIn} />
    </AccountForm>
  )
})

export default LoginScreen
