import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { printLog } from '@/common/log'
import { platform } from '@/common/platform'
import { areMessagesAllowed, askForMessages } from '@/common/push'
import { onReturn } from '@/common/tools/onReturn'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { VendeloNavigate } from '@/routes'
import { Switch } from '@/kit/form/Switch'
import { ListRow } from '@/kit/list/ListRow'

/** Asks for permission to show the shop's messages, and leads to those that have come. */
export const NotificationRows = observer(function NotificationRows() {
  const { unseen } = useModels().notification
  const [isOn, setOn] = useState(true)

  // The phone's own settings can change it while the app is in the background.
  useEffect(() => {
    void readPermission(setOn)
    return onReturn(() => void readPermission(setOn))
  }, [])

  const change = async (on: boolean) => {
    setOn(on)
    if (!on) return
    await askForMessages().catch(logFailure)
    await readPermission(setOn)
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

/** Only Android says what it allows before the shopper has been asked. */
async function readPermission(show: (isAllowed: boolean) => void) {
  if (platform.kind !== 'android') return
  const isAllowed = await areMessagesAllowed().catch(logFailure)
  if (isAllowed !== undefined) show(isAllowed)
}

function logFailure(error: unknown): undefined {
  printLog(`[Settings Screen] : ${String(error)}`)
}
