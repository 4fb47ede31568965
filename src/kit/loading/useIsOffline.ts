import { useEffect, useState } from 'react'

/** A phone that changes from one network to the next is without any for a moment. */
const OFFLINE_DELAY = 1000

/** Whether the phone has been without any connection for a while. */
export function useIsOffline(): boolean {
  const [isOffline, setIsOffline] = useState(false)
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>
    const follow = () => {
      clearTimeout(timer)
      if (navigator.onLine) setIsOffline(false)
      else timer = setTimeout(() => setIsOffline(!navigator.onLine), OFFLINE_DELAY)
    }
    follow()
    addEventListener('online', follow)
    addEventListener('offline', follow)
    return () => {
      clearTimeout(timer)
      removeEventListener('online', follow)
      removeEventListener('offline', follow)
    }
  }, [])
  return isOffline
}
