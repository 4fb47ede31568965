import { noticeBoard, type Notice } from './noticeBoard'

/** Answers what the shopper just did, at the top: it worked, or why it didn't. */
export function showFlash(
  text: string,
  { kind = 'success', duration = 3000, ...rest }: Partial<Omit<Notice, 'text'>> = {},
) {
  noticeBoard.show('flash', { text, kind, duration, ...rest })
}
