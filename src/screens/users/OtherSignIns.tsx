import { observer } from 'mobx-react-lite'
import { advancedSettings, loginSettings } from '@/common/config'
import { shop } from '@/common/config/shop'
import { errorText } from '@/common/http/ShopError'
import { platform } from '@/common/platform'
import { S } from '@/messages/S'
import type { User } from '@/entities/User'
import { useModels } from '@/models/useModels'
import { useNavigator } from '@/routes'
import { classes } from '@/kit/classes'
import { Icon } from '@/kit/Icon'
import { showFailure, useRequest } from '@/kit/useRequest'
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
    { name: 'Apple', look: styles.apple, isOffered: showAppleLogin && hasApple(), signIn: user.loginApple },
    { name: 'Facebook', look: styles.facebook, isOffered: showFacebook, signIn: user.loginFB },
    { name: 'Google', look: styles.google, isOffered: showGoogleLogin, signIn: user.loginGoogle },
    // Only the phone apps have the dialogs of these services.
  ].filter(({ isOffered }) => isOffered && platform.isDevice)
  const request = useRequest((signIn: () => Promise<User>) => signIn(), {
    onDone: onSignedIn,
    onError: (error) => {
      // What to change in the phone's settings can still be read after a look at them.
      const close = { label: S.close, onClick: () => {} }
      showFailure(error, errorText(error) === S.appleHidesEmail ? close : undefined)
    },
  })
  if (providers.length === 0 && !hasPhone) return null
  const openPhone = async () => {
    const signedIn = await navigator.push<User>(() => <LoginSMS />)
    if (signedIn) onSignedIn(signedIn)
  }

  return (
    <>
      <p className={styles.or}>{S.or}</p>
      <div className={styles.providers}>
        {providers.map(({ name, look, signIn }) => (
          <button
            key={name}
            type="button"
            aria-label={name}
            className={classes(styles.provider, look)}
            disabled={user.loading}
            onClick={() => void request.send(signIn)}
          >
            <span className={styles.logo} />
          </button>
        ))}
        {hasPhone && (
          <button
            type="button"
            aria-label={S.phone}
            className={classes(styles.provider, styles.phone)}
            disabled={user.loading}
            onClick={() => void openPhone()}
          >
            <Icon name="message_square" size={24} />
          </button>
        )}
      </div>
    </>
  )
})

/** iPhones have it built in; on Android it takes a page of the shop's that Apple answers to. */
function hasApple(): boolean {
  return platform.kind === 'ios' || Boolean(shop.signIn.apple.redirectUrl)
}
