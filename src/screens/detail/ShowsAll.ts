import { createContext } from 'react'

/** False in the first frame, which draws only picture, name and price, so that the page opens fast. */
export const ShowsAll = createContext(true)
