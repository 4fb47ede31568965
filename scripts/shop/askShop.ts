import { pause } from '../../src/common/tools/pause.ts'

/**
 * WordPress keeps PHP's warnings out of its answer where a question asks for JSON. A server that limits requests (429)
 * answers a little later.
 */
export async function askShop(address: string, method = 'GET', tries = 5): Promise<Response> {
  const signal = AbortSignal.timeout(20_000)
  const reply = await fetch(address, { method, headers: { Accept: 'application/json' }, signal })
  if (reply.status !== 429 || tries === 1) return reply
  await pause(1000)
  return askShop(address, method, tries - 1)
}
