import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { overlays } from '@/common/overlays'
import { usePageShown } from '@/kit/page/PageShown'
import { useHeldBack } from '@/kit/useHeldBack'
import { useCheckout } from './CheckoutContext'

/** Lets "back" lead through the steps before it leaves the checkout. While an order is on its way it leads nowhere. */
export const BackSteps = observer(function BackSteps() {
  const checkout = useCheckout()
  const { steps, step, isPlacing } = checkout
  useHeldBack(isPlacing)
  if (!usePageShown()) return null
  return steps.slice(0, steps.indexOf(step)).map((before) => <BackStep key={before} onBack={checkout.back} />)
})

function BackStep({ onBack }: { onBack: () => void }) {
  useEffect(() => overlays.add(onBack), [onBack])
  return null
}
