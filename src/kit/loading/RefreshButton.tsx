import { observer } from 'mobx-react-lite'
import type { ComponentProps } from 'react'
import { isLostCode } from '@/common/lostCode'
import { reloadPage } from '@/common/reloadPage'
import { S } from '@/messages/S'
import { Button } from '../Button'
import { useRequest } from '../useRequest'

interface RefreshButtonProps extends Omit<ComponentProps<typeof Button>, 'onClick'> {
  /** What has failed. Where code didn't come, only the page itself can be loaded anew. */
  error?: unknown
  /** Tries it again. Left out, the page is loaded anew. */
  onRetry?: (() => void) | undefined
}

/** The way on from what could not be loaded. */
export const RefreshButton = observer(function RefreshButton({
  error,
  onRetry,
  busy = false,
  ...rest
}: RefreshButtonProps) {
  const { isBusy, send } = useRequest(reloadPage)
  const retry = isLostCode(error) ? undefined : onRetry
  return (
    <Button
      icon="refresh_cw"
      look="soft"
      {...rest}
      busy={busy || isBusy}
      onClick={retry ?? (() => void send())}
    >
      {S.refresh}
    </Button>
  )
})
