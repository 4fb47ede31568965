import type { Models } from '@/models/Models'
import { ModelsProvider } from '@/models/useModels'
import { NavigatorView, rootNavigator } from '@/routes'
import { ErrorBoundary } from '@/kit/loading/ErrorBoundary'
import { Notices } from '@/kit/notices/Notices'
import { buildPage } from './buildPage'
import { DocumentSplash } from './start/DocumentSplash'
import type { StartUp } from './start/StartUp'

/** The root view: every page of the app, and what it tells the shopper. */
export function App({ models, startUp }: { models: Models; startUp: StartUp }) {
  return (
    <ModelsProvider models={models}>
      <ErrorBoundary>
        <NavigatorView navigator={rootNavigator} build={buildPage} />
        <Notices />
        <DocumentSplash startUp={startUp} />
      </ErrorBoundary>
    </ModelsProvider>
  )
}
