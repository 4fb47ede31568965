type BackStep = 'overlay' | 'page' | 'tabPage' | 'firstTab' | 'ask' | 'leave'

export interface Place {
  /** Open sheets, dialogs and galleries. */
  overlays: number
  /** Pages above the first one of the root stack. */
  pages: number
  /** Which tab shows and how many pages lie above its first one; absent before the tabs are there. */
  tab?: { index: number; pages: number } | undefined
}

const repeat = (times: number, step: BackStep): BackStep[] => Array<BackStep>(times).fill(step)

/** Everything that "back" would do from here, the next first. */
export function backSteps({ overlays, pages, tab }: Place): BackStep[] {
  return [
    ...repeat(overlays, 'overlay'),
    ...repeat(pages, 'page'),
    ...repeat(tab?.pages ?? 0, 'tabPage'),
    ...repeat(tab?.index ? 1 : 0, 'firstTab'),
    tab ? 'ask' : 'leave',
  ]
}
