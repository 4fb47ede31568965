import { noticeBoard, type Notice } from './noticeBoard'

/** A short notice at the bottom. A newer one takes its place. */
export function showSnackBar(
  text: string,
  { duration = 4000, ...rest }: Partial<Omit<Notice, 'text' | 'kind'>> = {},
) {
  noticeBoard.show('snackBar', { text, duration, ...rest })
}
