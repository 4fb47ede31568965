import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { openCloudAuth, type CloudUser } from '@/common/cloud'
import { S } from '@/messages/S'
import type { Loaded } from '@/models/tools/Loaded'
import { Button } from '@/kit/Button'
import { Empty } from '@/kit/Empty'
import { useRequest } from '@/kit/useRequest'
import { useIsPresent } from './useIsPresent'

/** How often to ask whether the link has been opened, perhaps on another device; in milliseconds. */
const POLL_INTERVAL = 4000

interface ConfirmEmailProps {
  email: string
  account: Loaded<CloudUser | null>
}

/** Has the shopper open a link that comes by e-mail. The chat opens as soon as that is done. */
export const ConfirmEmail = observer(function ConfirmEmail({ email, account }: ConfirmEmailProps) {
  const isPresent = useIsPresent()
  const mail = useRequest(async () => (await openCloudAuth()).sendEmailCheck())

  useEffect(() => {
    if (!isPresent || !mail.isDone) return
    const check = async () => {
      const user = await (await openCloudAuth()).refresh()
      if (user?.isEmailVerified) void account.load(async () => user)
    }
    const ask = () => void check().catch(() => {})
    ask()
    const timer = setInterval(ask, POLL_INTERVAL)
    return () => clearInterval(timer)
  }, [isPresent, mail.isDone, account])

  return (
    <Empty
      icon="mail"
      title={mail.isDone ? S.checkConfirmLink : S.confirmYourEmail}
      text={mail.isDone ? S.chatOpensWhenConfirmed(email) : S.whyConfirmEmail(email)}
      action={
        <Button busy={mail.isBusy} look={mail.isDone ? 'soft' : 'primary'} onClick={() => void mail.send()}>
          {mail.isDone ? S.sendLinkAgain : S.sendLink}
        </Button>
      }
    />
  )
})
