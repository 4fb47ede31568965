import { compareStructural, reaction } from 'mobx'
import { afterFrame } from '@/common/tools/afterFrame'

interface Place {
  /** How many steps "back" can undo. */
  steps: number
  /** The key of the page that shows. */
  page: number | undefined
  tab: number
  address: string
}

interface Options {
  place: () => Place
  back: () => void
  /** Opens again what the browser's address and this tab say, as far as it can be opened. */
  forward: (tab: number) => void
}

/** What an entry of the browser's history keeps, also when its page is loaded again. */
interface Entry {
  depth: number
  tab: number
  /** How many entries of the browser's tab lie before the app's first one. */
  before: number
}

/**
 * Keeps one entry of the browser's history for each step that "back" can undo, so that the
 * browser's buttons do the same as the app's own arrows. A page that was reloaded goes on
 * with the entries it had. Returns a function that leaves the app.
 */
export function followHistory({ place, back, forward }: Options) {
  let { depth, before } = currentEntry()
  /**
   * Steps that take no entry: whoever came to a page by a link gets from there back to where the link was, and only the
   * app's own arrow leads to the home page.
   */
  let below = stepsBelow(place().steps)
  let page: number | undefined
  /** The length of the history as the app left it. Every page that a frame has gone through makes it longer. */
  let length = before + depth + 1
  /** A move through the history that the app asked for is under way; it takes a moment. */
  let isMoving = false
  /** The app is being left. One more step back would skip the page that was open before it. */
  let isLeaving = false

  function settle() {
    if (isMoving || isLeaving) return
    const { steps: all, tab, address, page: shownPage } = place()
    below = Math.min(below, all)
    const steps = all - below
    // The sheet of a gateway closes and leaves the same page.
    const hasClosed = steps < depth || (steps === depth && depth > 0 && shownPage !== page)
    const hasFrameEntries = hasClosed && history.length > length
    page = shownPage
    if (depth > steps || hasFrameEntries) {
      isMoving = true
      goTo(hasFrameEntries ? Math.min(steps, depth - 1) : steps, hasFrameEntries)
      return
    }
    while (depth < steps) history.pushState({ depth: ++depth, tab, before } satisfies Entry, '')
    history.replaceState({ depth, tab, before } satisfies Entry, '', address)
    length = history.length
  }

  /**
   * Pages opened in a frame (a payment) leave entries in the browser's history. After the frame is gone, going back to
   * them does nothing and fires no event, so they have to be skipped. They can only be counted from the end of the
   * history: a new entry makes this the end.
   */
  function goTo(target: number, skipsFrameEntries: boolean) {
    if (skipsFrameEntries) history.pushState(history.state, '')
    history.go(target - (skipsFrameEntries ? history.length - 1 - before : depth))
  }

  function onPopState() {
    if (isLeaving) return
    const last = depth
    const entry = currentEntry()
    depth = entry.depth
    length = history.length
    if (isMoving) {
      isMoving = false
      // The next move may end at an entry of a frame that is gone, without an event. A reload then opens this address.
      history.replaceState(history.state, '', place().address)
    } else if (depth > last) forward(entry.tab)
    else for (let i = depth; i < last; i++) back()
    settle()
  }

  addEventListener('popstate', onPopState)
  // The browser may keep the page that was left, and show it again as it was.
  addEventListener('pageshow', ({ persisted }) => {
    if (!persisted) return
    isLeaving = isMoving = false
    depth = currentEntry().depth
    settle()
  })
  reaction(place, settle, {
    equals: compareStructural,
    fireImmediately: true,
    // A new history entry makes the browser lay out the page, so it waits for the next frame.
    scheduler: afterFrame,
  })

  return () => {
    isLeaving = true
    leaveHistory()
  }
}

/** At the start of the app: an ordinary one has at most the step that leaves it. */
function stepsBelow(steps: number): number {
  if (history.state !== null) return Math.max(0, steps - currentEntry().depth)
  return steps > 1 ? steps : 0
}

/** Leads to the page that the browser's tab showed before the app. A tab that began with the app is closed. */
function leaveHistory() {
  const { depth, before } = currentEntry()
  if (before > 0) {
    history.go(-depth - 1)
    return
  }
  window.close()
  // Most browsers let no page close a tab that a link or the shopper has opened: that one stays, empty.
  const empty = () => location.replace('about:blank')
  if (depth === 0) return empty()
  addEventListener('popstate', empty)
  history.go(-depth)
}

function currentEntry(): Entry {
  const { depth = 0, tab = 0, before = history.length - 1 } = (history.state ?? {}) as Partial<Entry>
  return { depth, tab, before }
}

/** The tab that showed when the page was left or loaded again. */
export function keptTab(): number {
  return currentEntry().tab
}
