import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent, useState } from 'react'
import { isRefusal } from '@/common/http/ShopError'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { useClosePage } from '@/routes'
import { CodeField } from '@/kit/form/CodeField'
import { StaggerAnimation } from '@/kit/StaggerAnimation'
import { showFailure, useRequest } from '@/kit/useRequest'
import { AccountForm } from '../AccountForm'
import { OtherWay } from '../OtherWay'
import type { SentCode } from './SentCode'
import styles from './VerifyCode.module.css'

const CODE_LENGTH = 6

/** Takes the code that was sent to a phone; the last digit signs in. The page closes with the user. */
export const VerifyCode = observer(function VerifyCode({ sent }: { sent: SentCode }) {
  const { user } = useModels()
  const closePage = useClosePage()
  const [code, setCode] = useState('')
  const [refusal, setRefusal] = useState<string>()
  const request = useRequest(async (whole: string) => user.loginFirebaseSMS(await sent.confirm(whole)), {
    onDone: closePage,
    onError: (error) => {
      if (!isRefusal(error)) return showFailure(error)
      setRefusal(error.message)
      setCode('')
    },
  })

  const change = (next: string) => {
    setCode(next)
    if (next) setRefusal(undefined)
  }
  const check = async (whole: string) => {
    change(whole)
    if (whole.length === CODE_LENGTH) await request.send(whole)
    else setRefusal(S.pleaseFillCode)
  }
  const checkRead = useEffectEvent(check)
  useEffect(() => {
    if (sent.read) void checkRead(sent.read)
  }, [sent.read])

  return (
    <AccountForm
      title={S.phoneNumberVerification}
      note={
        <>
          {S.enterSendedCode} <bdi className={styles.number}>{sent.phoneNumber}</bdi>
        </>
      }
      onSubmit={() => check(code)}
      end={
        <OtherWay text={S.didntReceiveCode} onClick={() => closePage()}>
          {S.resend}
        </OtherWay>
      }
    >
      <CodeField
        label={S.verifySMSCode}
        length={CODE_LENGTH}
        value={code}
        error={refusal}
        focused
        onChange={change}
        onComplete={(whole) => void check(whole)}
      />
      <StaggerAnimation busy={request.isBusy} titleButton={S.verifySMSCode} />
    </AccountForm>
  )
})
