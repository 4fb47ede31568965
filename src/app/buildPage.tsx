import { createElement, type ComponentType } from 'react'
import type { Page } from '@/routes'
import { ErrorBoundary } from '@/kit/loading/ErrorBoundary'
import { routeTable } from './routeTable'

/** The view of a page. */
export function buildPage({ name, args, view }: Page) {
  return (
    <ErrorBoundary>
      {name ? createElement(routeTable[name] as ComponentType<object>, args) : view?.()}
    </ErrorBoundary>
  )
}
