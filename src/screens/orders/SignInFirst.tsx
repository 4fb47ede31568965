import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import { rootNavigator } from '@/routes'
import { Button } from '@/kit/Button'
import { Empty } from '@/kit/Empty'

/** In place of what only the signed-in shopper may see. */
export const SignInFirst = observer(function SignInFirst() {
  return (
    <Empty
      icon="user"
      title={S.loginToYourAccount}
      action={<Button onClick={() => void rootNavigator.pushNamed('/login')}>{S.signIn}</Button>}
    />
  )
})
