import { observer } from 'mobx-react-lite'
import { useModels } from '@/models/useModels'
import { Failure } from '@/kit/loading/Failure'
import { useOnline } from '@/kit/loading/useOnline'
import { Page } from '@/kit/page/Page'
import { Splash } from './Splash'
import { OnBoardScreen, type StartUp } from './StartUp'

/** The first page: what the splash uncovers when it can't lead straight in. */
export const StartGate = observer(function StartGate({ startUp }: { startUp: StartUp }) {
  const { app } = useModels()
  const { state, splash } = startUp
  useOnline(() => state === 'failed' && !startUp.isLoading && void startUp.load())
  if (state === 'splash') return splash && <Splash {...splash} />
  if (state === 'onboarding') return <OnBoardScreen onDone={() => void startUp.leaveOnBoarding()} />
  return (
    <Page>
      <Failure error={app.layout.message} busy={startUp.isLoading} onRetry={() => void startUp.load()} />
    </Page>
  )
})
