import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import { Empty } from '@/kit/Empty'
import type { IconName } from '@/kit/featherIcons'

/** Says that the app can't do this yet. */
export const NotInApp = observer(function NotInApp({ icon }: { icon: IconName }) {
  return <Empty icon={icon} title={S.notInApp} />
})
