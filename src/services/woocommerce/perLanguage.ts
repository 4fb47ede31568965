/**
 * Caches the list of the language that was requested last, and hands out copies; `isFresh` has it loaded again.
 * Concurrent requests share one load. A failed load isn't cached, so the next request is a retry.
 */
export function perLanguage<T>(
  load: (lang?: string) => Promise<readonly T[]>,
): (request: { lang?: string; isFresh?: boolean }) => Promise<T[]> {
  let language: string | undefined
  let rows: Promise<readonly T[]> | undefined

  return async ({ lang, isFresh = false }) => {
    if (!rows || language !== lang || isFresh) rows = load((language = lang))
    const current = rows
    try {
      return [...(await current)]
    } catch (error) {
      if (rows === current) rows = undefined
      throw error
    }
  }
}
