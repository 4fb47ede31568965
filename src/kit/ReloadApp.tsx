import { ShopError } from '@/common/http/ShopError'
import { Failure } from './Failure'
import { useRequest } from './useRequest'

/** Stands in for a view whose code could not be loaded. Its button reloads the app, which opens where it was. */
export function ReloadApp() {
  const { isBusy, send } = useRequest(reload)
  return <Failure busy={isBusy} onRetry={() => void send()} />
}

/** Only once the server answers: without it the browser's own error page would take the place of the app. */
async function reload() {
  const reply = await fetch(document.baseURI, { method: 'HEAD', cache: 'no-store' }).catch(() => undefined)
  if (!reply?.ok) throw new ShopError('offline')
  location.reload()
}
