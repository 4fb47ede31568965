import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import { showHome, useNavigator } from '@/routes'
import { Button } from '@/kit/Button'
import { Empty } from '@/kit/Empty'

/** There is no such post any more. In a tab, the bar of tabs leads on. */
export const GonePost = observer(function GonePost({ title }: { title: string }) {
  const { canPop } = useNavigator()
  return (
    <Empty
      icon="book_open"
      title={title}
      action={canPop ? <Button onClick={showHome}>{S.goBackHomePage}</Button> : undefined}
    />
  )
})
