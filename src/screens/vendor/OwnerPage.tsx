import type { ReactNode } from 'react'
import { S } from '@/messages/S'
import { Empty } from '@/kit/Empty'
import { Page } from '@/kit/page/Page'
import { OwnPage } from '@/widgets/OwnPage'

interface OwnerPageProps {
  title: string
  children: () => ReactNode
}

/** A page for those who have a store on the marketplace. */
export function OwnerPage({ title, children }: OwnerPageProps) {
  return (
    <OwnPage title={title}>
      {({ isVender }) =>
        isVender ? (
          children()
        ) : (
          <Page title={title}>
            <Empty icon="lock" title={S.notAllowed} />
          </Page>
        )
      }
    </OwnPage>
  )
}
