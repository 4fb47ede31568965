/**
 * Joins questions about single things that come at the same moment into one about all of them. Each gets its own answer,
 * or `undefined` when there is none.
 *
 *     const product = together((ids: readonly string[]) => askForProducts(ids))
 *     const [one, other] = await Promise.all([product('1'), product('2')])
 */
export function together<Answer>(
  askForAll: (ids: readonly string[]) => Promise<ReadonlyMap<string, Answer>>,
): (id: string) => Promise<Answer | undefined> {
  let ids = new Set<string>()
  let answers: Promise<ReadonlyMap<string, Answer>> | undefined

  return async (id) => {
    ids.add(id)
    answers ??= Promise.resolve().then(() => {
      const asked = [...ids]
      ids = new Set()
      answers = undefined
      return askForAll(asked)
    })
    return (await answers).get(id)
  }
}
