import { noticeBoard, type Question } from '../notices/noticeBoard'
import { showFailure } from '../useRequest'
import { DialogPanel } from './Dialog'

/** Asks the shopper. Closing the question in any other way is a "no", and so is a question that can't be shown. */
export async function askShopper(question: Question): Promise<boolean> {
  try {
    await DialogPanel.fetch()
  } catch (error) {
    showFailure(error)
    return false
  }
  return new Promise((answer) => noticeBoard.ask({ ...question, answer }))
}
