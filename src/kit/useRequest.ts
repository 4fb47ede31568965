import { useEffect, useRef, useState } from 'react'
import { errorText } from '@/common/http/ShopError'
import { isLostCode } from '@/common/lostCode'
import { reloadPage } from '@/common/reloadPage'
import { S } from '@/messages/S'
import { hideNotices } from './notices/hideNotices'
import type { Notice } from './notices/noticeBoard'
import { showFlash } from './notices/showFlash'

interface Outcome<Answer> {
  onDone?: ((answer: Answer) => void) | undefined
  /** Takes the place of the notice that tells the shopper why it failed. */
  onError?: ((error: unknown) => void) | undefined
}

interface RequestState {
  isBusy: boolean
  isDone: boolean
  /** Why the last try failed, for the shopper. */
  error: string | undefined
}

const idle: RequestState = { isBusy: false, isDone: false, error: undefined }

/**
 * A request that the shopper starts with a tap.
 *
 *     const cancel = useRequest(() => Services.updateOrder(id, { status: 'cancelled' }))
 *     <Button busy={cancel.isBusy} onClick={() => void cancel.send()}>
 *
 * While it runs, further taps send nothing. `onDone` and `onError` aren't called once the page has closed.
 */
export function useRequest<Parameters extends unknown[], Answer>(
  request: (...parameters: Parameters) => Promise<Answer>,
  { onDone, onError = showFailure }: Outcome<Answer> = {},
) {
  const [state, setState] = useState(idle)
  // Two taps can come before React draws again, so the state alone wouldn't stop the second.
  const isRunning = useRef(false)
  const isOpen = useRef(false)
  useEffect(() => {
    isOpen.current = true
    return () => {
      isOpen.current = false
    }
  }, [])

  /** Never rejects. */
  const send = async (...parameters: Parameters): Promise<void> => {
    if (isRunning.current) return
    isRunning.current = true
    hideNotices(({ kind }) => kind === 'error')
    setState({ ...idle, isBusy: true })
    let next: RequestState
    let tell: () => void
    try {
      const answer = await request(...parameters)
      next = { ...idle, isDone: true }
      tell = () => onDone?.(answer)
    } catch (error) {
      next = { ...idle, error: errorText(error) }
      tell = () => onError(error)
    }
    isRunning.current = false
    if (!isOpen.current) return
    setState(next)
    tell()
  }
  return { ...state, send }
}

/** Tells the shopper in a notice why something failed. `button` makes it stay until the shopper does something else. */
export function showFailure(error: unknown, button?: Notice['action']) {
  const action = isLostCode(error) ? { label: S.refresh, onClick: refreshPage } : button
  showFlash(errorText(error), { kind: 'error', action })
}

/** Loads the page anew, for a tap on "Refresh". */
export const refreshPage = () => void reloadPage().catch(showFailure)
