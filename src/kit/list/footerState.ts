export interface ListState {
  loading: boolean
  /** There are no more pages. */
  ended: boolean
  /** The last request failed. */
  failed?: boolean
}

/** What the foot of the list tells; `pulled` while a finger pulls it far enough to ask for more. */
export function footerState({ loading, ended, failed }: ListState, pulled: boolean) {
  if (loading) return 'loading'
  if (ended) return 'noMore'
  if (pulled) return 'canLoading'
  return failed ? 'failed' : 'idle'
}
