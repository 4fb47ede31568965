import { createContext } from 'react'

/** Whether something stays at the foot of the screen: the tabs, or the buttons of the page. */
export const HasFoot = createContext(false)
