import { createContext } from 'react'

/** Whether a view is rendered before it is visible. Then its bands start with one item, and its pictures load at once. */
export const MadeAhead = createContext(false)
