import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { useClosePage } from '@/routes'
import { required } from '@/kit/form/checks'
import { TextField } from '@/kit/form/TextField'
import { useForm } from '@/kit/form/useForm'
import { showSnackBar } from '@/kit/notices/showSnackBar'
import { StaggerAnimation } from '@/kit/StaggerAnimation'
import { AccountForm } from './AccountForm'

/** Has the shop send a link to reset the password. `username` is what the shopper had typed to sign in. */
export const ForgotPassword = observer(function ForgotPassword({ username }: { username: string }) {
  const { user } = useModels()
  const closePage = useClosePage()
  const form = useForm({
    values: { username },
    checks: { username: required(S.emptyUsername) },
    send: (account) => user.submitForgotPassword(account.username),
    refusedField: 'username',
    onDone: () => {
      showSnackBar(S.checkConfirmLink)
      closePage()
    },
  })
  return (
    <AccountForm title={S.resetYourPassword} onSubmit={form.submit}>
      <TextField {...form.field('username')} label={S.yourUsernameEmail} autoComplete="username" />
      <StaggerAnimation busy={form.isBusy} titleButton={S.getPasswordLink} />
    </AccountForm>
  )
})
