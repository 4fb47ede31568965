/** WordPress keeps PHP's warnings out of its answer where a question asks for JSON. */
export const askShop = (address: string, method = 'GET') =>
  fetch(address, { method, headers: { Accept: 'application/json' }, signal: AbortSignal.timeout(20_000) })
