import { createElement, type ComponentType } from 'react'
import type { Page } from '@/routes'
import { ErrorBoundary } from '@/kit/loading/ErrorBoundary'
import { routeTable } from './routeTable'

/** The view of a page. A name that isn't in the table shows the home page. */
export function buildPage(page: Page) {
  return <ErrorBoundary>{page.view ? page.view() : screenOf(page)}</ErrorBoundary>
}

function screenOf({ name, args }: Page) {
  const screen = (name && routeTable[name]) || routeTable['/home']
  return createElement(screen as ComponentType<object>, args)
}
