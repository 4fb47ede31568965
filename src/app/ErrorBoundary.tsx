import { Component, type ReactNode } from 'react'
import { printLog } from '@/common/log'
import { Failure } from '@/widgets/common/Failure'

interface Props {
  children: ReactNode
}

/** A view that fails says so and offers another try; what lies around it goes on. */
export class ErrorBoundary extends Component<Props, { error?: unknown }> {
  override state: { error?: unknown } = {}

  static getDerivedStateFromError(error: unknown) {
    return { error }
  }

  override componentDidCatch(error: unknown) {
    printLog(`[App] a view failed: ${String(error)}`)
  }

  override render() {
    if (!('error' in this.state)) return this.props.children
    return <Failure onRetry={() => this.setState({ error: undefined })} />
  }
}
