import { observer } from 'mobx-react-lite'
import { record, text } from '@/common/tools/read'
import type { IconName } from '@/kit/featherIcons'
import { lazyView } from '@/kit/lazyView'
import { Page } from '@/kit/Page'

const NotInApp = lazyView(async () => (await import('./NotInApp')).NotInApp)

/** Stands in for a screen that is still to come. Its own `title` goes before the name. */
export function placeholder(icon: IconName, name?: () => string) {
  return observer(function Placeholder(props: object) {
    return (
      <Page title={text(record(props).title) ?? name?.()}>
        <NotInApp icon={icon} />
      </Page>
    )
  })
}
