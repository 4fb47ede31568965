import { observer } from 'mobx-react-lite'
import { serverSettings } from '@/common/config'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { useNavigator, type Routes } from '@/routes'
import { Button } from '@/kit/Button'
import { required } from '@/kit/form/checks'
import { TextField } from '@/kit/form/TextField'
import { useForm } from '@/kit/form/useForm'
import { StaggerAnimation } from '@/kit/StaggerAnimation'
import { openShopPage } from '@/widgets/webPage/openShopPage'
import { AccountForm } from './AccountForm'
import { ForgotPassword } from './ForgotPassword'
import styles from './LoginScreen.module.css'
import { OtherSignIns } from './OtherSignIns'
import { OtherWay } from './OtherWay'
import { useArrival } from './useArrival'
import { useWelcome } from './useWelcome'
import { whySignIn } from './whySignIn'

export default observer(function LoginScreen({ fromCart, onLoggedIn }: Routes['/login']) {
  const models = useModels()
  const { user } = models
  const navigator = useNavigator()
  const goOn = useWelcome({ fromCart, onLoggedIn })
  useArrival(goOn)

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

  const register = async () => {
    const newcomer = await navigator.pushNamed('/register', { fromLogin: true })
    if (newcomer) goOn(newcomer)
  }

  return (
    <AccountForm
      title={S.loginToYourAccount}
      note={whySignIn(models)}
      onSubmit={form.submit}
      end={
        <>
          <OtherSignIns onSignedIn={goOn} />
          <OtherWay text={S.dontHaveAccount} onClick={() => void register()}>
            {S.createAnAccount}
          </OtherWay>
        </>
      }
    >
      <TextField {...form.field('username')} label={S.username} autoComplete="username" />
      <TextField {...form.field('password')} label={S.password} autoComplete="current-password" />
      <Button look="plain" size="s" className={styles.reset} onClick={resetPassword}>
        {S.resetPassword}
      </Button>
      <StaggerAnimation busy={user.loading || form.isBusy} titleButton={S.signIn} />
    </AccountForm>
  )
})
