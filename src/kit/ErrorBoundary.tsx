import { Component, type ReactNode } from 'react'
import { printLog } from '@/common/log'
import { Failure } from './Failure'

interface Props {
  children: ReactNode
  /** In place of the notice with "try again": nothing, for a part that nobody misses. */
  fallback?: ReactNode
}

/** A view that fails says so and offers another try; what lies around it goes on. */
export class ErrorBoundary extends Component<Props, { failed: boolean }> {
  override state = { failed: false }

  static getDerivedStateFromError() {
    return { failed: true }
  }

  override componentDidCatch(error: unknown) {
    printLog(`[App] a view failed: ${String(error)}`)
  }

  override render() {
    const { children, fallback } = this.props
    if (!this.state.failed) return children
    return fallback === undefined ? <Failure onRetry={() => this.setState({ failed: false })} /> : fallback
  }
}
