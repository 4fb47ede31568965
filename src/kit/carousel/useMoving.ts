import { useState, type RefObject } from 'react'
import { useMotion } from './useMotion'

/** Whether a view that moves by itself may do so now, by the rules of `useMotion`. */
export function useMoving(view: RefObject<HTMLElement | null>): boolean {
  const [moves, setMoves] = useState(false)
  useMotion(view, () => {
    setMoves(true)
    return () => setMoves(false)
  })
  return moves
}
