import { useRequest } from '../useRequest'
import { Failure } from './Failure'
import { reloadPage } from './reloadPage'

/** Stands in for a view whose code could not be loaded. Its button reloads the app, which opens where it was. */
export function ReloadApp() {
  const { isBusy, send } = useRequest(reloadPage)
  return <Failure busy={isBusy} onRetry={() => void send()} />
}
