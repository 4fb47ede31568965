import { useEffect, useState } from 'react'
import { reloadPage } from '@/common/reloadPage'
import { Failure } from './Failure'
import { useOnline } from './useOnline'

/** A connection that has just come back can still fail. */
const MOST_TRIES = 4

/**
 * Stands in for a view whose code could not be loaded. Its button reloads the app, which opens where it was. So does the
 * connection when it comes back.
 */
export function ReloadApp() {
  const [triesLeft, setTriesLeft] = useState(0)
  useOnline(() => setTriesLeft(MOST_TRIES))
  useEffect(() => {
    if (triesLeft === 0) return
    const reload = () => void reloadPage().catch(() => setTriesLeft(triesLeft - 1))
    const timer = setTimeout(reload, (MOST_TRIES - triesLeft) * 1000)
    return () => clearTimeout(timer)
  }, [triesLeft])
  return <Failure />
}
