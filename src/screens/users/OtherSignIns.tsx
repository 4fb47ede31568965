import { observer } from 'mobx-react-lite'
import { advancedSettings, loginSettings } from '@/common/config'
import { S } from '@/messages/S'
import type { User } from '@/entities/User'
import { useModels } from '@/models/useModels'
import { useNavigator } from '@/routes'
import { Button } from '@/kit/Button'
import { useRequest } from '@/kit/useRequest'
import styles from './OtherSignIns.module.css'
import { LoginSMS } from './phone/LoginSMS'

/** Sign-in with Apple, Facebook, Google or a phone number, as far as `loginSettings` offers it. */
export const OtherSignIns = observer(function OtherSignIns({
  onSignedIn,
}: {
  onSignedIn: (user: User) => void
}) {
  const { user } = useModels()
  const navigator = useNavigator()
  const { showAppleLogin, showFacebook, showGoogleLogin } = loginSettings
  const hasPhone = loginSettings.showSMSLogin && advancedSettings.EnableFirebase
  const providers = [
    { name: 'Apple', isOffered: showAppleLogin, signIn: user.loginApple },
    { name: 'Facebook', isOffered: showFacebook, signIn: user.loginFB },
    { name: 'Google', isOffered: showGoogleLogin, signIn: user.loginGoogle },
  ].filter(({ isOffered }) => isOffered)
  const request = useRequest((signIn: () => Promise<User>) => signIn(), { onDone: onSignedIn })
  if (providers.length === 0 && !hasPhone) return null
  const openPhone = async () => {
    const signedIn = await navigator.push<User>(() => <LoginSMS />)
    if (signedIn) onSignedIn(signedIn)
  }

  return (
    <>
      <p className={styles.or}>{S.or}</p>
      <div className={styles.providers}>
        {providers.map(({ name, signIn }) => (
          <Button key={name} look="outline" disabled={user.loading} onClick={() => void request.send(signIn)}>
            {name}
          </Button>
        ))}
        {hasPhone && (
          <Button look="outline" disabled={user.loading} onClick={() => void openPhone()}>
            {S.phone}
          </Button>
        )}
      </div>
    </>
  )
})
