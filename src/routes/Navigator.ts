import { compareShallow, makeAutoObservable, observableRef } from 'mobx'
import type { ReactNode } from 'react'
import type { RouteName, RouteResult, Routes } from './routes'

/**
 * How a page comes: rises softly, slides in from the side, fades in, rises from further below, grows out of a button, or
 * is just there.
 */
export type PageStyle = 'page' | 'slide' | 'fade' | 'dialog' | 'grow' | 'still'

export interface PageOptions {
  style?: PageStyle
  /** The button that a page with the style "grow" comes out of. */
  from?: Element
}

export interface Page {
  readonly key: number
  /** Absent for a page that was opened as a view. */
  readonly name?: RouteName
  readonly args: object
  readonly view?: () => ReactNode
  readonly style?: PageStyle
  readonly from?: Element
  readonly done: (result?: unknown) => void
}

/** The arguments may be left out when the route needs none. */
export type RouteRest<N extends RouteName> = object extends Routes[N]
  ? [args?: Routes[N], options?: PageOptions]
  : [args: Routes[N], options?: PageOptions]

let lastKey = 0

/**
 * A stack of pages; the last one shows. Covered pages keep their state. There is only ever one
 * main screen: opening "/dashboard", from wherever, puts a new one in the place of all pages.
 */
export class Navigator {
  readonly key = ++lastKey
  pages: readonly Page[] = []

  constructor(first?: () => ReactNode) {
    if (first) this.pages = [newPage({ view: first, args: {} })]
    makeAutoObservable(this, { key: false, pages: observableRef })
  }

  get canPop() {
    return this.pages.length > 1
  }

  /** Opens a view as a page. Answers what the page was closed with, or nothing. */
  push<T>(view: () => ReactNode, options?: PageOptions): Promise<T | undefined> {
    return this.open<T>({ view, args: {}, ...options })
  }

  /** Opens a page, but not on top of its like: that was a second tap on the same thing. */
  pushNamed<N extends RouteName>(
    name: N,
    ...[args = {} as Routes[N], options]: RouteRest<N>
  ): Promise<RouteResult<N> | undefined> {
    const top = this.pages.at(-1)
    if (this.canPop && top?.name === name && compareShallow(top.args, args)) return Promise.resolve(undefined)
    return this.open({ name, args, ...options })
  }

  /** Puts a page in the place of another one, or on top when that is gone. */
  replace<N extends RouteName>(old: Page | undefined, name: N, ...[args, options]: RouteRest<N>) {
    const page = newPage({ name, args: args ?? {}, ...options })
    const isThere = this.pages.some((other) => other === old)
    this.change(isThere ? this.pages.map((other) => (other === old ? page : other)) : [...this.pages, page])
  }

  /** Puts one page in the place of all. */
  reset<N extends RouteName>(name: N, ...[args, options]: RouteRest<N>) {
    this.change([newPage({ name, args: args ?? {}, ...options })])
  }

  pop(result?: unknown) {
    if (this.canPop) this.change(this.pages.slice(0, -1), result)
  }

  /** Closes this page, even when others cover it by now. */
  close(page: Page, result?: unknown) {
    const others = this.pages.filter((other) => other !== page)
    if (page !== this.pages[0] && others.length < this.pages.length) this.change(others, result)
  }

  popToFirst() {
    this.change(this.pages.slice(0, 1))
  }

  private open<T>(page: Omit<Page, 'key' | 'done'>): Promise<T | undefined> {
    return new Promise((resolve) => {
      this.change([...this.pages, newPage(page, (result) => resolve(result as T | undefined))])
    })
  }

  private change(pages: readonly Page[], result?: unknown) {
    const top = pages.at(-1)
    const isMain = top?.name === '/dashboard'
    const stack = isMain ? rootNavigator : this
    const next = isMain ? [top] : pages
    const closed = stack.pages.filter((page) => !next.includes(page))
    stack.pages = next
    for (const page of closed) page.done(result)
  }
}

function newPage(page: Omit<Page, 'key' | 'done'>, done: Page['done'] = () => {}): Page {
  return { ...page, key: ++lastKey, done }
}

/** The stack that covers the whole screen. The tabs, each with a stack of its own, are its first page. */
export const rootNavigator = new Navigator()
