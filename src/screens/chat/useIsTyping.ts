import { useEffect, useState } from 'react'
import type { ChatRoom } from '@/entities/ChatRoom'

/** Whoever types says so every few seconds. After this long without a word they have gone, in milliseconds. */
const PATIENCE = 10_000

/** Whether the person with this address is typing. */
export function useIsTyping(room: ChatRoom | undefined, email: string): boolean {
  const sign = room?.typing[email]
  const [endedSign, setEndedSign] = useState<unknown>()
  useEffect(() => {
    if (!sign) return
    const timer = setTimeout(() => setEndedSign(sign), PATIENCE)
    return () => clearTimeout(timer)
  }, [sign])
  return Boolean(sign) && sign !== endedSign
}
