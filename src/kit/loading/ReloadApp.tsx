import { reloadPage } from '@/common/reloadPage'
import { Failure } from './Failure'
import { useOnline } from './useOnline'

/**
 * Stands in for a view whose code could not be loaded. Its button reloads the app, which opens where it was. So does the
 * connection when it comes back.
 */
export function ReloadApp() {
  useOnline(() => void reloadPage().catch(() => undefined))
  return <Failure />
}
