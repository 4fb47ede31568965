/** Asks the app's own server for a file, as the browser's cache may hold an old one. Rejects after 15 seconds. */
export const fetchAnew = (address: string, method: 'GET' | 'HEAD' = 'GET') =>
  fetch(address, { method, cache: 'reload', signal: AbortSignal.timeout(15_000) })
