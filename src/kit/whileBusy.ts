import { noticeBoard } from './notices/noticeBoard'

/**
 * Covers the app with a spinner until the work has ended or failed. For requests without a button
 * that could show it: `useRequest(() => whileBusy(Services.getCheckoutUrl(order, lang)))`.
 */
export async function whileBusy<T>(work: Promise<T>): Promise<T> {
  noticeBoard.begin()
  try {
    return await work
  } finally {
    noticeBoard.end()
  }
}
