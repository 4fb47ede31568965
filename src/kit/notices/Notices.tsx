import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { createPortal } from 'react-dom'
import { S } from '@/messages/S'
import { Button } from '../Button'
import { useIsOffline } from '../loading/useIsOffline'
import { Dialog } from '../overlays/Dialog'
import { Sheet } from '../overlays/Sheet'
import { Spinner } from '../Spinner'
import { AboveFoot } from './AboveFoot'
import { LostConnection } from './LostConnection'
import { NoticeBar } from './NoticeBar'
import { noticeBoard, type Notice } from './noticeBoard'
import styles from './Notices.module.css'

/** When the first page has most likely loaded. */
const PRELOAD_DELAY = 4000

/** So that the first sheet opens as fast as the second. */
const fetchOverlays = () => Promise.allSettled([Sheet.fetch(), Dialog.fetch()])

/** Shows what `showSnackBar`, `showFlash`, `askShopper` and `whileBusy` want shown. The app has one. */
export const Notices = observer(function Notices() {
  const { flash, snackBar, told, work } = noticeBoard
  const isOffline = useIsOffline()
  useEffect(() => {
    const timer = setTimeout(() => void fetchOverlays(), PRELOAD_DELAY)
    return () => clearTimeout(timer)
  }, [])
  return (
    <>
      <Questions />
      {work > 0 && (
        <div className={styles.cover}>
          <div className={styles.busy}>
            <Spinner />
          </div>
        </div>
      )}
      {/* On the document itself, as the dialogs are, or they would cover it. */}
      {createPortal(
        // It is always there: screen readers say what comes into it. `aria-live` lets dialogs leave it in reach.
        <output aria-live="polite" aria-atomic="false">
          <div className={styles.top}>
            {flash && <NoticeBar key={flash.key} place="top" notice={flash} />}
          </div>
          {(snackBar ?? isOffline) && (
            <AboveFoot>
              {isOffline && <LostConnection />}
              {snackBar && <NoticeBar key={snackBar.key} place="bottom" notice={snackBar} />}
            </AboveFoot>
          )}
          {told && <Told key={told.key} notice={told} />}
        </output>,
        document.body,
      )}
    </>
  )
})

function Told({ notice }: { notice: Notice }) {
  useEffect(() => {
    const timer = setTimeout(() => noticeBoard.hide(notice), notice.duration)
    return () => clearTimeout(timer)
  }, [notice])
  return <p className="visually-hidden">{notice.text}</p>
}

/** Shows the questions one at a time. */
const Questions = observer(function Questions() {
  const [first] = noticeBoard.questions
  // The last question stays while the dialog fades out.
  const [shown, setShown] = useState(first)
  if (first && first !== shown) setShown(first)
  if (!shown) return null
  const answer = (yes: boolean) => first && noticeBoard.answer(first, yes)
  return (
    <Dialog
      open={first !== undefined}
      onClose={() => answer(false)}
      title={shown.title}
      actions={
        <>
          <Button look="soft" onClick={() => answer(false)}>
            {shown.no ?? S.no}
          </Button>
          <Button danger={shown.danger ?? false} onClick={() => answer(true)}>
            {shown.yes ?? S.yes}
          </Button>
        </>
      }
    >
      {shown.text}
    </Dialog>
  )
})
