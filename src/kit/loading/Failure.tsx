import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import { Button } from '../Button'
import { Empty } from '../Empty'

interface FailureProps {
  /** What a shopper can read, or the error that carries it. */
  error?: unknown
  onRetry: () => void
  busy?: boolean
}

/** What shows where something could not be loaded. */
export const Failure = observer(function Failure({ error, onRetry, busy }: FailureProps) {
  const message = error instanceof Error ? error.message : error
  return (
    <Empty
      isAlert
      icon="cloud_off"
      title={S.loadFail}
      text={typeof message === 'string' && message ? message : undefined}
      action={
        <Button icon="refresh_cw" look="soft" busy={busy} onClick={onRetry}>
          {S.refresh}
        </Button>
      }
    />
  )
})
