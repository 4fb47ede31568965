import { noticeBoard, type Question } from '../notices/noticeBoard'

/** Asks the shopper. Closing the question in any other way is a "no". */
export function askShopper(question: Question): Promise<boolean> {
  return new Promise((answer) => noticeBoard.ask({ ...question, answer }))
}
