import { fetchAnew } from '@/common/http/fetchAnew'
import { ShopError } from '@/common/http/ShopError'

/** Only once the server answers: without it the browser's own error page would take the place of the app. */
export async function reloadPage() {
  const reply = await fetchAnew(document.baseURI, 'HEAD').catch(() => undefined)
  if (!reply?.ok) throw new ShopError('offline')
  location.reload()
}
