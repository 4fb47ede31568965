/**
 * Joins questions about single things that come at the same moment into one about all of them. Each gets its own answer,
 * or `undefined` when there is none.
 *
 *     const product = together((asked: readonly { id: string }[]) => askForProducts(asked))
 *     const [one, other] = await Promise.all([product({ id: '1' }), product({ id: '2' })])
 */
export function together<Question extends { readonly id: string }, Answer>(
  askForAll: (questions: readonly Question[]) => Promise<ReadonlyMap<string, Answer>>,
): (question: Question) => Promise<Answer | undefined> {
  let questions = new Map<string, Question>()
  let answers: Promise<ReadonlyMap<string, Answer>> | undefined

  return async (question) => {
    questions.set(question.id, question)
    answers ??= Promise.resolve().then(() => {
      const asked = [...questions.values()]
      questions = new Map()
      answers = undefined
      return askForAll(asked)
    })
    return (await answers).get(question.id)
  }
}
