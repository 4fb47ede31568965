import { noticeBoard, type Notice } from './noticeBoard'

/** Takes away the message of a success, where what the shopper sees by now says the same. */
export function hideSuccess() {
  const { flash } = noticeBoard
  if (flash?.kind === 'success') noticeBoard.hide(flash)
}

/** Answers what the shopper just did, at the top: it worked, or why it didn't, for as long as that takes to read. */
export function showFlash(
  text: string,
  {
    kind = 'success',
    duration = kind === 'error' ? Math.max(3000, text.length * 70) : 3000,
    ...rest
  }: Partial<Omit<Notice, 'text'>> = {},
) {
  noticeBoard.show('flash', { text, kind, duration, ...rest })
}
