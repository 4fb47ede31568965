import { createContext, useContext } from 'react'
import type { Navigator } from './Navigator'

export const NearestNavigator = createContext<Navigator | undefined>(undefined)

/** The stack that holds this view: its pages open above it, and `pop` closes it. */
export function useNavigator(): Navigator {
  const navigator = useContext(NearestNavigator)
  if (!navigator) throw new Error('No navigator above this view')
  return navigator
}
