import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { S } from '@/generated/S'
import { errorText } from '@/models/tools/errorText'
import { useModels } from '@/models/useModels'
import { useClosePage } from '@/routes'
import { Button } from '@/widgets/common/Button'
import { Form } from '@/widgets/common/Form'
import { Page } from '@/widgets/common/Page'
import { showSnackBar } from '@/widgets/common/showSnackBar'
import styles from './ForgotPassword.module.css'
import { UsernameField } from './UsernameField'

/** Has the shop send a link that sets a new password. Begins with what the shopper typed to sign in. */
export const ForgotPassword = observer(function ForgotPassword({ username }: { username: string }) {
  const { user } = useModels()
  const closePage = useClosePage()
  const [login, setLogin] = useState(username)
  const [error, setError] = useState<string>()
  const [busy, setBusy] = useState(false)

  const send = async () => {
    if (!login.trim()) {
      setError(S.emptyUsername)
      return
    }
    setError(undefined)
    setBusy(true)
    try {
      await user.submitForgotPassword(login.trim())
      showSnackBar(S.checkConfirmLink)
      closePage()
    } catch (failure) {
      setError(errorText(failure))
    }
    setBusy(false)
  }
  return (
    <Page title={S.resetYourPassword} padded narrow>
      <Form className={styles.form} onSubmit={() => void send()}>
        <UsernameField label={S.yourUsernameEmail} value={login} error={error} onChange={setLogin} />
        <Button type="submit" size="l" wide busy={busy}>
          {S.getPasswordLink}
        </Button>
      </Form>
    </Page>
  )
})
