import { observer } from 'mobx-react-lite'
import { openCloudAuth } from '@/common/cloud'
import { S } from '@/messages/S'
import { useNavigator } from '@/routes'
import { Button } from '@/kit/Button'
import { Empty } from '@/kit/Empty'
import { useRequest } from '@/kit/useRequest'
import styles from './SignInAgain.module.css'

/**
 * For whoever the shop knows and the cloud doesn't: they signed in before the shop had a chat, or have changed their
 * password in the shop alone. `email` is no address where the shop knows none.
 */
export const SignInAgain = observer(function SignInAgain({ email }: { email: string }) {
  const navigator = useNavigator()
  const reset = useRequest(async () => (await openCloudAuth()).sendPasswordReset(email))
  return (
    <Empty
      icon="user"
      title={reset.isDone ? S.checkConfirmLink : S.signInToChat}
      text={reset.isDone ? S.repeatPasswordThere : S.whySignInToChat}
      action={
        <div className={styles.actions}>
          <Button onClick={() => void navigator.pushNamed('/login')}>{S.signIn}</Button>
          {email.includes('@') && !reset.isDone && (
            <Button look="plain" busy={reset.isBusy} onClick={() => void reset.send()}>
              {S.signInDoesNotHelp}
            </Button>
          )}
        </div>
      }
    />
  )
})
