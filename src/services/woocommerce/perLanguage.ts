/**
 * Keeps what was loaded for the language that was asked for last, and hands out copies. Requests that
 * overlap share one load; a failed one is forgotten.
 */
export function perLanguage<T>(
  load: (lang?: string) => Promise<readonly T[]>,
): (lang?: string) => Promise<T[]> {
  let language: string | undefined
  let rows: Promise<readonly T[]> | undefined

  return async (lang) => {
    if (!rows || language !== lang) rows = load((language = lang))
    const current = rows
    try {
      return [...(await current)]
    } catch (error) {
      if (rows === current) rows = undefined
      throw error
    }
  }
}
