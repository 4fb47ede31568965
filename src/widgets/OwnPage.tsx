import { observer } from 'mobx-react-lite'
import { Fragment, type ReactNode } from 'react'
import { S } from '@/messages/S'
import type { User } from '@/entities/User'
import { useModels } from '@/models/useModels'
import { rootNavigator } from '@/routes'
import { Button } from '@/kit/Button'
import { Empty } from '@/kit/Empty'
import { Page } from '@/kit/page/Page'
import { Gone } from './Gone'

interface OwnPageProps {
  title: string
  /** What everybody else sees above the question to sign in. */
  others?: ReactNode
  /** Renders the page for whoever is signed in, and anew for the next. */
  children: (user: User) => ReactNode
}

/**
 * A page for its owner alone. Others are asked to sign in where the shop lets people do so, also
 * when the sign-out came from another window.
 */
export const OwnPage = observer(function OwnPage({ title, others, children }: OwnPageProps) {
  const {
    app,
    user: { user },
  } = useModels()
  if (user) return <Fragment key={user.id}>{children(user)}</Fragment>
  return (
    <Page title={title} grey padded narrow>
      {others ?? (app.lacksPlugin && <Gone icon="user" />)}
      {!app.lacksPlugin && (
        <Empty
          icon="user"
          title={S.loginToYourAccount}
          action={<Button onClick={() => void rootNavigator.pushNamed('/login')}>{S.signIn}</Button>}
        />
      )}
    </Page>
  )
})
