import { observer } from 'mobx-react-lite'
import { useRef, useState } from 'react'
import { formatDateString } from '@/common/tools/relativeTime'
import { S } from '@/messages/S'
import type { VendeloNotification } from '@/entities/VendeloNotification'
import { useModels } from '@/models/useModels'
import { Button } from '@/kit/Button'
import { classes } from '@/kit/classes'
import { Empty } from '@/kit/Empty'
import { Icon } from '@/kit/Icon'
import { LongList } from '@/kit/list/LongList'
import { removeEntry } from '@/kit/list/removeEntry'
import { SwipeAway } from '@/kit/list/SwipeAway'
import { Dialog } from '@/kit/overlays/Dialog'
import { Page } from '@/kit/page/Page'
import styles from './NotificationScreen.module.css'

/** The messages that came to this phone. A tap shows one whole, a swipe takes it away. */
export default observer(function NotificationScreen() {
  const { notification } = useModels()
  const [open, setOpen] = useState(false)
  // The words stay while the dialog fades out.
  const [shown, setShown] = useState<VendeloNotification>()
  const { items } = notification

  const show = (message: VendeloNotification) => {
    setShown(message)
    setOpen(true)
    void notification.markSeen(message)
  }
  const removeShown = () => {
    setOpen(false)
    if (shown) notification.remove(shown)
  }

  return (
    <Page title={S.listMessages} grey padded narrow>
      {items?.length === 0 ? (
        <Empty icon="bell" title={S.noNotifications} text={S.messagesShowHere} />
      ) : (
        <LongList items={items ?? []} layout="card">
          {(message) => <Message message={message} onOpen={() => show(message)} />}
        </LongList>
      )}
      <Dialog
        open={open}
        onClose={() => setOpen(false)}
        title={shown?.title}
        actions={
          <>
            <Button look="soft" onClick={removeShown}>
              {S.remove}
            </Button>
            <Button onClick={() => setOpen(false)}>{S.close}</Button>
          </>
        }
      >
        <span className={styles.whole}>{shown?.body}</span>
      </Dialog>
    </Page>
  )
})

interface MessageProps {
  message: VendeloNotification
  onOpen: () => void
}

const Message = observer(function Message({ message, onOpen }: MessageProps) {
  const { notification } = useModels()
  const entry = useRef<HTMLDivElement>(null)
  const remove = () => removeEntry(entry.current, message.title, () => notification.remove(message))
  return (
    <SwipeAway ref={entry} onRemove={remove}>
      <button
        type="button"
        className={classes(styles.message, !message.seen && styles.unseen)}
        onClick={onOpen}
      >
        <span className={styles.sign}>
          <Icon name="bell" size={20} />
        </span>
        <span className={styles.texts}>
          <span className={styles.title}>{message.title}</span>
          <span className={styles.body}>{message.body}</span>
          <time className={styles.time} dateTime={message.date}>
            {formatDateString(message.date)}
          </time>
        </span>
      </button>
    </SwipeAway>
  )
})
