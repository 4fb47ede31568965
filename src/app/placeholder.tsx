import { observer } from 'mobx-react-lite'
import type { IconName } from '@/kit/featherIcons'
import { lazyView } from '@/kit/lazyView'
import { Page } from '@/kit/Page'

const NotInApp = lazyView(async () => (await import('./NotInApp')).NotInApp)

/** Stands in for a screen that is still to come. */
export function placeholder(icon: IconName, name: () => string) {
  return observer(function Placeholder() {
    return (
      <Page title={name()}>
        <NotInApp icon={icon} />
      </Page>
    )
  })
}
