import { Component, type ReactNode } from 'react'
import { printLog } from '@/common/log'
import { isLostCode } from '@/common/lostCode'
import { Page } from '../page/Page'
import { Failure } from './Failure'
import { ReloadApp } from './ReloadApp'

interface State {
  error?: unknown
}

interface Props {
  children: ReactNode
  /** In place of a whole page with "try again": nothing, for a part that nobody misses. */
  fallback?: ReactNode
}

/** A view that fails says so and offers another try; what lies around it goes on. */
export class ErrorBoundary extends Component<Props, State> {
  override state: State = {}

  static getDerivedStateFromError(error: unknown): State {
    return { error }
  }

  override componentDidCatch(error: unknown) {
    printLog(`[App] a view failed: ${String(error)}`)
  }

  override render() {
    const { children, fallback } = this.props
    const { error } = this.state
    if (error === undefined) return children
    if (fallback !== undefined) return fallback
    return (
      <Page title="">
        {isLostCode(error) ? <ReloadApp /> : <Failure onRetry={() => this.setState({ error: undefined })} />}
      </Page>
    )
  }
}
