import { createElement, type ComponentType } from 'react'
import type { Page } from '@/routes'
import { routeTable } from './routeTable'

/** A name that isn't in the table shows the home page. */
export function buildPage(page: Page) {
  const screen = (page.name && routeTable[page.name]) || routeTable['/home']
  return createElement(screen as ComponentType<object>, page.args)
}
