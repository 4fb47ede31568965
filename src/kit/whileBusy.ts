import { noticeBoard } from './noticeBoard'

/** Covers the app with a spinner until the work is over, whatever comes of it. */
export async function whileBusy<T>(work: Promise<T>): Promise<T> {
  noticeBoard.begin()
  try {
    return await work
  } finally {
    noticeBoard.end()
  }
}
