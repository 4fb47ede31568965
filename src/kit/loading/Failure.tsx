import { observer } from 'mobx-react-lite'
import { errorText } from '@/common/http/ShopError'
import { S } from '@/messages/S'
import { Empty } from '../Empty'
import { RefreshButton } from './RefreshButton'

interface FailureProps {
  /** The error, or what a shopper can read about it. */
  error?: unknown
  /** Left out, "Refresh" loads the page anew. */
  onRetry?: () => void
  busy?: boolean
}

/** What shows where something could not be loaded. */
export const Failure = observer(function Failure({ error, onRetry, busy }: FailureProps) {
  const isText = error === undefined || typeof error === 'string'
  return (
    <Empty
      isAlert
      icon="cloud_off"
      title={S.loadFail}
      text={isText ? error : errorText(error)}
      action={<RefreshButton error={error} busy={busy} onRetry={onRetry} />}
    />
  )
})
