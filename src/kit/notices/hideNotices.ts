import { noticeBoard, type Notice } from './noticeBoard'

/** Takes away what the notices say of an earlier try, when the next one begins. */
export function hideNotices(which: (notice: Notice) => boolean = () => true) {
  for (const notice of [noticeBoard.snackBar, noticeBoard.flash])
    if (notice && which(notice)) noticeBoard.hide(notice)
}
