import { noticeBoard, type Notice } from './noticeBoard'

/** Takes away the message of a success, where what the shopper sees by now says the same. */
export function hideSuccess() {
  const { flash } = noticeBoard
  if (flash?.kind === 'success') noticeBoard.hide(flash)
}

/** Answers what the shopper just did, at the top: it worked, or why it didn't. */
export function showFlash(
  text: string,
  { kind = 'success', duration = 3000, ...rest }: Partial<Omit<Notice, 'text'>> = {},
) {
  noticeBoard.show('flash', { text, kind, duration, ...rest })
}
