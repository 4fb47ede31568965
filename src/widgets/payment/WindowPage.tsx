import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { S } from '@/messages/S'
import { useAfterFirstLayout } from '@/routes'
import { Button } from '@/kit/Button'
import { Empty } from '@/kit/Empty'
import type { WebPageProps } from './ShopPageScreen'

/** Where `payment-return.js` leaves the address that the other window has come to. */
const answerItem = 'payment-return'

const LOOK_EVERY = 200

/** A page that no other may put a frame around, as those of gateways: in a browser it gets a window of its own. */
export function WindowPage({ url, title, onState, onAddress, onClose }: WebPageProps) {
  const other = useRef<Window>(null)
  const [isBlocked, setBlocked] = useState(false)
  const tellAddress = useEffectEvent(onAddress)
  const tellClosed = useEffectEvent(onClose)

  const open = () => {
    if (other.current && !other.current.closed) return other.current.focus()
    localStorage.removeItem(answerItem)
    // Long after the tap, a browser may refuse it. Then the shopper taps again, here.
    other.current = window.open(url, 'payment', 'width=480,height=760')
    setBlocked(!other.current)
  }
  useAfterFirstLayout(() => {
    open()
    onState('shown')
  })

  useEffect(() => {
    const look = () => {
      const address = localStorage.getItem(answerItem)
      if (address !== null) {
        localStorage.removeItem(answerItem)
        tellAddress(address)
        // A page may cut itself off from the app's window, and counts as closed then. But it has the focus.
      } else if (other.current?.closed && document.hasFocus()) tellClosed()
    }
    const timer = setInterval(look, LOOK_EVERY)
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
