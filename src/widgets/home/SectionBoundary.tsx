import { Component, type ReactNode } from 'react'
import { printLog } from '@/common/log'

/** Keeps a section that breaks from taking the page with it. */
export class SectionBoundary extends Component<{ children: ReactNode }, { isBroken: boolean }> {
  override state = { isBroken: false }

  static getDerivedStateFromError() {
    return { isBroken: true }
  }

  override componentDidCatch(error: unknown) {
    printLog(`[Home] a section failed: ${String(error)}`)
  }

  override render() {
    return !this.state.isBroken && this.props.children
  }
}
