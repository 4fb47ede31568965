import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { S } from '@/messages/S'
import { errorText } from '@/models/tools/errorText'
import { useModels } from '@/models/useModels'
import { useClosePage } from '@/routes'
import { showSnackBar } from '@/kit/showSnackBar'
import { StaggerAnimation } from '@/kit/StaggerAnimation'
import { AccountForm } from './AccountForm'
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
    <AccountForm title={S.resetYourPassword} onSubmit={() => void send()}>
      <UsernameField label={S.yourUsernameEmail} value={login} error={error} onChange={setLogin} />
      <StaggerAnimation type="submit" busy={busy} titleButton={S.getPasswordLink} />
    </AccountForm>
  )
})
