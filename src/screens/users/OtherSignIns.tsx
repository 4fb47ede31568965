import { observer } from 'mobx-react-lite'
import { loginSettings } from '@/common/config'
import { S } from '@/messages/S'
import type { User } from '@/entities/User'
import { useModels } from '@/models/useModels'
import { Button } from '@/kit/Button'
import { useRequest } from '@/kit/useRequest'
import styles from './OtherSignIns.module.css'

/** Sign-in with Apple, Facebook or Google, as far as `loginSettings` offers it. */
export const OtherSignIns = observer(function OtherSignIns({
  onSignedIn,
}: {
  onSignedIn: (user: User) => void
}) {
  const { user } = useModels()
  const { showAppleLogin, showFacebook, showGoogleLogin } = loginSettings
  const providers = [
    { name: 'Apple', isOffered: showAppleLogin, signIn: user.loginApple },
    { name: 'Facebook', isOffered: showFacebook, signIn: user.loginFB },
    { name: 'Google', isOffered: showGoogleLogin, signIn: user.loginGoogle },
  ].filter(({ isOffered }) => isOffered)
  const request = useRequest((signIn: () => Promise<User>) => signIn(), { onDone: onSignedIn })
  if (providers.length === 0) return null

  return (
    <>
      <p className={styles.or}>{S.or}</p>
      <div className={styles.providers}>
        {providers.map(({ name, signIn }) => (
          <Button key={name} look="outline" disabled={user.loading} onClick={() => void request.send(signIn)}>
            {name}
          </Button>
        ))}
      </div>
    </>
  )
})
