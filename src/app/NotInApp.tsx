import { observer } from 'mobx-react-lite'
import { checkoutTexts } from '@/generated/checkoutTexts'
import { Empty } from '@/widgets/common/Empty'
import type { IconName } from '@/widgets/common/featherIcons'

/** Says that the app can't do this yet. */
export const NotInApp = observer(function NotInApp({ icon }: { icon: IconName }) {
  return <Empty icon={icon} title={checkoutTexts.notInApp} />
})
