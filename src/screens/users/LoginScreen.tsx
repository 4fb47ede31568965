import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { serverSettings } from '@/common/config'
import { isRefusal } from '@/common/http/ShopError'
import { checkoutTexts } from '@/messages/checkoutTexts'
import { S } from '@/messages/S'
import type { User } from '@/entities/User'
import { errorText } from '@/models/tools/errorText'
import { useModels } from '@/models/useModels'
import { rootNavigator, useClosePage, useNavigator, type Routes } from '@/routes'
import { Button } from '@/kit/Button'
import { showFlash } from '@/kit/showFlash'
import { showSnackBar } from '@/kit/showSnackBar'
import { StaggerAnimation } from '@/kit/StaggerAnimation'
import { TextField } from '@/kit/TextField'
import { openShopPage } from '@/widgets/payment/openShopPage'
import { AccountForm } from './AccountForm'
import { ForgotPassword } from './ForgotPassword'
import styles from './LoginScreen.module.css'
import { OtherSignIns } from './OtherSignIns'
import { UsernameField } from './UsernameField'

const LoginScreen = observer(function LoginScreen({ fromCart, onLoggedIn }: Routes['/login']) {
  const { user } = useModels()
  const navigator = useNavigator()
  const closePage = useClosePage()
  const [username, setUsername] = useState(user.owner?.username ?? '')
  const [password, setPassword] = useState('')
  const [errors, setErrors] = useState<{ username?: string; password?: string }>({})

  const goOn = (signedIn: User) => {
    if (onLoggedIn) {
      onLoggedIn()
      return
    }
    if (!fromCart && signedIn.name) showSnackBar(`${S.welcome} ${signedIn.name}!`)
    // Back to where the shopper was, unless the shop opens only now.
    if (rootNavigator.pages[0]?.name === '/dashboard') closePage(signedIn)
    else rootNavigator.reset('/dashboard', {}, { style: 'fade' })
  }

  const signIn = async () => {
    const account = { username: username.trim(), password: password.trim() }
    if (!account.username || !account.password) {
      setErrors({
        ...(!account.username && { username: S.emptyUsername }),
        ...(!account.password && { password: S.enterYourPassword }),
      })
      return
    }
    setErrors({})
    try {
      goOn(await user.login(account))
    } catch (error) {
      if (isRefusal(error)) setErrors({ password: error.message })
      else showFlash(errorText(error), { kind: 'error' })
    }
  }

  const resetPassword = () => {
    const url = serverSettings.forgetPassword
    if (url) void openShopPage({ url, title: S.resetPassword })
    else void navigator.push(() => <ForgotPassword username={username} />)
  }

  return (
    <AccountForm
      title={S.loginToYourAccount}
      note={user.isExpired ? checkoutTexts.signedOut : undefined}
      onSubmit={() => void signIn()}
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
      <UsernameField label={S.username} value={username} error={errors.username} onChange={setUsername} />
      <TextField
        label={S.password}
        name="password"
        type="password"
        autoComplete="current-password"
        value={password}
        error={errors.password}
        onChange={setPassword}
      />
      <Button look="plain" size="s" className={styles.reset} onClick={resetPassword}>
        {S.resetPassword}
      </Button>
      <StaggerAnimation type="submit" busy={user.loading} titleButton={S.signIn} />
    </AccountForm>
  )
})

export default LoginScreen
