import { noticeBoard } from './noticeBoard'

/** Takes away what the notices say of an earlier try, when the next one begins. */
export function hideNotices() {
  for (const notice of [noticeBoard.snackBar, noticeBoard.flash]) if (notice) noticeBoard.hide(notice)
}
