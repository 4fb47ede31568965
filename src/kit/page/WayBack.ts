import { createContext } from 'react'

/** The stack of pages around a view. The arrow of an `AppBar` closes the last one. */
export const WayBack = createContext<{ readonly canPop: boolean; pop(): unknown } | undefined>(undefined)
