import { isReloadHeld } from '@/common/holdReload'
import { useRequest } from '../useRequest'
import { Failure } from './Failure'
import { reloadPage } from './reloadPage'
import { useOnline } from './useOnline'

/**
 * Stands in for a view whose code could not be loaded. Its button reloads the app, which opens where it was. So does the
 * connection when it comes back.
 */
export function ReloadApp() {
  const { isBusy, send } = useRequest(reloadPage)
  useOnline(() => !isReloadHeld() && void send())
  return <Failure busy={isBusy} onRetry={() => void send()} />
}
