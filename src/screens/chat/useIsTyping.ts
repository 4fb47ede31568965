import { useEffect, useState } from 'react'
import type { ChatRoom } from '@/entities/ChatRoom'

/** Timeout after which a partner who sends no more typing notices has left, in milliseconds. */
const TYPING_TIMEOUT = 10_000

/** Whether the person with this address is typing. */
export function useIsTyping(room: ChatRoom | undefined, email: string): boolean {
  const sign = room?.typing[email]
  const [endedSign, setEndedSign] = useState<unknown>()
  useEffect(() => {
    if (!sign) return
    const timer = setTimeout(() => setEndedSign(sign), TYPING_TIMEOUT)
    return () => clearTimeout(timer)
  }, [sign])
  return Boolean(sign) && sign !== endedSign
}
