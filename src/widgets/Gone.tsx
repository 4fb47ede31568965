import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import { showHome, useNavigator } from '@/routes'
import { Button } from '@/kit/Button'
import { Empty } from '@/kit/Empty'
import type { IconName } from '@/kit/featherIcons'

interface GoneProps {
  icon: IconName
  title?: string
}

/** Where an address leads to what the shop doesn't have, or no longer. In a tab, the bar of tabs leads on. */
export const Gone = observer(function Gone({ icon, title = S.notFound }: GoneProps) {
  const { canPop } = useNavigator()
  return (
    <Empty
      icon={icon}
      title={title}
      action={canPop ? <Button onClick={showHome}>{S.goBackHomePage}</Button> : undefined}
    />
  )
})
