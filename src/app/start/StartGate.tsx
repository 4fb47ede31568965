import { observer } from 'mobx-react-lite'
import { useModels } from '@/models/useModels'
import { Failure } from '@/widgets/common/Failure'
import { Page } from '@/widgets/common/Page'
import { OnBoardScreen } from '../onboarding/OnBoardScreen'
import { Splash } from './Splash'
import type { StartUp } from './StartUp'

/** The first page: the splash until the shop's configuration is there, then the way in. */
export const StartGate = observer(function StartGate({ startUp }: { startUp: StartUp }) {
  const { app } = useModels()
  if (startUp.state === 'loading') return <Splash />
  if (startUp.state === 'onboarding') return <OnBoardScreen onDone={startUp.leaveOnBoarding} />
  return (
    <Page>
      <Failure error={app.message} onRetry={() => void startUp.load()} />
    </Page>
  )
})
