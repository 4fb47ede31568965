import { observer } from 'mobx-react-lite'
import { record, text } from '@/common/tools/read'
import type { IconName } from '@/kit/featherIcons'
import { lazyView } from '@/kit/lazyView'
import { Page } from '@/kit/Page'

const NotInApp = lazyView(async () => (await import('./NotInApp')).NotInApp)

/** Stands in for a screen that is still to come. Without a name it is called what its tab is called. */
export function placeholder(icon: IconName, name?: () => string) {
  return observer(function Placeholder(props: object) {
    const { title, entry } = record(props)
    return (
      <Page title={text(title) ?? name?.() ?? text(record(entry).label)}>
        <NotInApp icon={icon} />
      </Page>
    )
  })
}
