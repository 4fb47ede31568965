import { Component, type ReactNode } from 'react'
import { printLog } from '@/common/log'
import { Page } from '../page/Page'
import { Failure } from './Failure'
import { MissingCode } from './lazyView'
import { ReloadApp } from './ReloadApp'

interface State {
  failure: 'none' | 'view' | 'code'
}

interface Props {
  children: ReactNode
  /** In place of a whole page with "try again": nothing, for a part that nobody misses. */
  fallback?: ReactNode
}

/** A view that fails says so and offers another try; what lies around it goes on. */
export class ErrorBoundary extends Component<Props, State> {
  override state: State = { failure: 'none' }

  static getDerivedStateFromError(error: unknown): State {
    return { failure: error instanceof MissingCode ? 'code' : 'view' }
  }

  override componentDidCatch(error: unknown) {
    printLog(`[App] a view failed: ${String(error)}`)
  }

  override render() {
    const { children, fallback } = this.props
    const { failure } = this.state
    if (failure === 'none') return children
    if (fallback !== undefined) return fallback
    return (
      <Page title="">
        {failure === 'code' ? <ReloadApp /> : <Failure onRetry={() => this.setState({ failure: 'none' })} />}
      </Page>
    )
  }
}
