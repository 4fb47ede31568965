import { compareStructural, reaction } from 'mobx'
import { afterFrame } from '@/common/tools/afterFrame'

interface Options {
  /** How many steps "back" can undo, which tab shows, and the address of the page. */
  place: () => { steps: number; tab: number; address: string }
  back: () => void
}

/** What an entry of the browser's history keeps, also when its page is loaded again. */
interface Entry {
  depth: number
  tab: number
}

/**
 * Keeps one entry of the browser's history for each step that "back" can undo, so that the
 * browser's button does the same as the app's own arrows. A page that was reloaded goes on
 * with the entries it had.
 */
export function followHistory({ place, back }: Options) {
  let depth = entryDepth()
  /** A move through the history that the app asked for is under way; it takes a moment. */
  let moving = false

  function settle() {
    if (moving) return
    const { steps, tab, address } = place()
    if (depth > steps) {
      moving = true
      go(steps - depth)
      return
    }
    while (depth < steps) history.pushState({ depth: ++depth, tab } satisfies Entry, '')
    history.replaceState({ depth, tab } satisfies Entry, '', address)
  }

  function onPopState() {
    const before = depth
    depth = entryDepth()
    if (moving) moving = false
    else for (let i = depth; i < before; i++) back()
    settle()
  }

  addEventListener('popstate', onPopState)
  const stop = reaction(place, settle, {
    equals: compareStructural,
    fireImmediately: true,
    // Browsers lay out the page for each entry.
    scheduler: afterFrame,
  })
  return () => {
    stop()
    removeEventListener('popstate', onPopState)
  }
}

/** Leaves the app for the page that the browser showed before it. */
export function leaveHistory() {
  history.go(-entryDepth() - 1)
}

/**
 * Moves through the entries of the app alone. A page of the shop that was shown in a frame has left its own among them,
 * and a step onto one of those does nothing and says nothing.
 */
function go(steps: number) {
  const { navigation } = window
  const entry = navigation?.entries()[(navigation.currentEntry?.index ?? 0) + steps]
  if (entry) navigation.traverseTo(entry.key)
  else history.go(steps)
}

function entry(): Partial<Entry> {
  return (history.state as Entry | null) ?? {}
}

function entryDepth(): number {
  return entry().depth ?? 0
}

/** The tab that showed when the page was left or loaded again. */
export function keptTab(): number {
  return entry().tab ?? 0
}
