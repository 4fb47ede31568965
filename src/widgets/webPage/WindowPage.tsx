import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { S } from '@/messages/S'
import { useAfterFirstLayout } from '@/routes'
import { Button } from '@/kit/Button'
import { Empty } from '@/kit/Empty'
import type { WebPageProps } from './ShopPageScreen'
import { takeReturn } from './takeReturn'

const POLL_INTERVAL = 200

/** A page that no other may put a frame around, as those of gateways: in a browser it gets a window of its own. */
export function WindowPage({ url, title, onState, onAddress, onClose }: WebPageProps) {
  const other = useRef<Window>(null)
  const [isBlocked, setBlocked] = useState(false)
  const tellAddress = useEffectEvent(onAddress)
  const tellClosed = useEffectEvent(onClose)

  const open = () => {
    if (other.current && !other.current.closed) return other.current.focus()
    takeReturn()
    // Browsers block a window that opens long after the tap. Then a button here opens it.
    other.current = window.open(url, 'payment', 'width=480,height=760')
    setBlocked(!other.current)
  }
  useAfterFirstLayout(() => {
    open()
    onState('shown')
  })

  useEffect(() => {
    const look = () => {
      const address = takeReturn()
      if (address !== undefined) tellAddress(address)
      // A page can sever its link to the app's window (COOP), and then looks closed although it has the focus.
      else if (other.current?.closed && document.hasFocus()) tellClosed()
    }
    const timer = setInterval(look, POLL_INTERVAL)
    return () => {
      clearInterval(timer)
      other.current?.close()
    }
  }, [])

  return (
    <Empty
      icon="external_link"
      title={S.payInOtherWindow(title)}
      text={isBlocked ? undefined : S.payInOtherWindowText}
      action={<Button onClick={open}>{S.openPaymentPage(title)}</Button>}
    />
  )
}
