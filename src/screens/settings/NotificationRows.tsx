import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { printLog } from '@/common/log'
import { platform } from '@/common/platform'
import { areMessagesAllowed, askForMessages } from '@/common/push'
import { wantMessages, wantsMessages } from '@/common/push/messageWish'
import { onReturn } from '@/common/tools/onReturn'
import { S } from '@/messages/S'
import { tellPhone } from '@/models/tellCloud'
import { latest } from '@/models/tools/latest'
import { useModels } from '@/models/useModels'
import { VendeloNavigate } from '@/routes'
import { Switch } from '@/kit/form/Switch'
import { ListRow } from '@/kit/list/ListRow'

/** Whether this phone gets the shop's messages, and the way to those that have come. */
export const NotificationRows = observer(function NotificationRows() {
  const { notification, user } = useModels()
  const { unseen } = notification
  const [isOn, setOn] = useState(true)
  const [begin] = useState(latest)

  // The phone's own settings can change it while the app is in the background.
  useEffect(() => {
    void readWish(setOn)
    return onReturn(() => void readWish(setOn))
  }, [])

  const change = async (on: boolean) => {
    const isWanted = begin()
    setOn(on)
    if (on) await askForMessages().catch(logFailure)
    if (!isWanted()) return
    await wantMessages(on).catch(logFailure)
    if (!isWanted() || !on) return
    if (user.user) tellPhone(user.user)
    await readWish(setOn)
  }

  return (
    <>
      <ListRow
        icon="bell"
        title={S.getNotification}
        end={<Switch aria-label={S.getNotification} checked={isOn} onChange={(on) => void change(on)} />}
      />
      {isOn && (
        <ListRow
          icon="list"
          title={S.listMessages}
          value={unseen || undefined}
          onClick={() => void VendeloNavigate.pushNamed('/notify')}
        />
      )}
    </>
  )
})

async function readWish(show: (isOn: boolean) => void) {
  const isWanted = await wantsMessages()
  // Only Android says what it allows before the shopper has been asked.
  const isAllowed = platform.kind === 'android' ? await areMessagesAllowed().catch(logFailure) : undefined
  show(isWanted && isAllowed !== false)
}

function logFailure(error: unknown): undefined {
  printLog(`[Settings Screen] : ${String(error)}`)
}
