import { createElement, Suspense, type ComponentType } from 'react'
import type { Page } from '@/routes'
import { ErrorBoundary } from '@/widgets/common/ErrorBoundary'
import { PagePlaceholder } from './PagePlaceholder'
import { routeTable } from './routeTable'

/** The view of a page. A name that isn't in the table shows the home page. */
export function buildPage(page: Page) {
  return (
    <ErrorBoundary>
      <Suspense fallback={<PagePlaceholder />}>{page.view ? page.view() : screenOf(page)}</Suspense>
    </ErrorBoundary>
  )
}

function screenOf({ name, args }: Page) {
  const screen = (name && routeTable[name]) || routeTable['/home']
  return createElement(screen as ComponentType<object>, args)
}
