import { useContext, useEffect } from 'react'
import { S } from '@/messages/S'
import { noticeBoard } from './notices/noticeBoard'
import { NearestPageShown } from './page/PageShown'

/** A shorter wait needs no words, in milliseconds. */
export const SLOW = 1000

/** Has screen readers say what everybody else sees by now: that something is on its way, or how much was found. */
export function useTold(text: string | undefined, delay = 0): void {
  const page = useContext(NearestPageShown)
  useEffect(() => {
    if (!text) return
    const timer = setTimeout(() => page.isShown && noticeBoard.tell(text), delay)
    return () => clearTimeout(timer)
  }, [page, text, delay])
}

interface AskedList {
  readonly items: readonly unknown[]
  readonly isEmpty: boolean
  readonly isLoading: boolean
}

/** The same for a list that the shopper has searched for or filtered. Stands in an `observer`. */
export function useToldItems({ items, isEmpty, isLoading }: AskedList): void {
  const isFound = items.length > 0 || isEmpty
  useTold(isFound ? S.nItems(items.length) : isLoading ? S.loading : undefined, isFound ? 0 : SLOW)
}
