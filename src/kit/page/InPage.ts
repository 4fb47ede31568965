import { createContext } from 'react'

/** What a view stands in: a page with a name, or one that has none until it knows what it shows. */
export const InPage = createContext<'named' | 'nameless' | undefined>(undefined)
