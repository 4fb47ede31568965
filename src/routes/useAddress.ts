import { useContext, useEffect } from 'react'
import { shownArguments } from './address'
import { NearestPage } from './useNavigator'

/** For a page that the shopper changes: its address opens it as it is by now, not as it was opened. */
export function useAddress(args: object): void {
  const key = useContext(NearestPage)?.key
  useEffect(() => {
    if (key !== undefined) shownArguments.set(key, args)
  })
  useEffect(() => () => void (key !== undefined && shownArguments.delete(key)), [key])
}
