import { observer } from 'mobx-react-lite'
import { useRef, useState } from 'react'
import { prefersStillness } from '@/common/tools/screen'
import { S } from '@/messages/S'
import { useDownloads } from '@/models/useDownloads'
import { useModels } from '@/models/useModels'
import { Button } from '@/kit/Button'
import { Icon } from '@/kit/Icon'
import { RefreshButton } from '@/kit/loading/RefreshButton'
import { retryAll } from '@/kit/loading/useOnline'
import { showFlash } from '@/kit/notices/showFlash'
import { showSnackBar } from '@/kit/notices/showSnackBar'
import { Skeleton } from '@/kit/Skeleton'
import { addAndTell } from '@/widgets/product/addAndTell'
import { DownloadButton } from '@/widgets/product/DownloadButton'
import { openWebPage } from '@/widgets/webPage/openWebPage'
import type { Offer } from '@/screens/detail/purchase/offer'
import type { PurchaseModel } from '@/screens/detail/purchase/PurchaseModel'
import { openCart } from './openCart'
import styles from './PurchaseBar.module.css'

const withoutTotal = new Set<Offer>(['download', 'booking', 'website'])

/** The total and the buttons that buy. It stays at the bottom of the screen. */
export const PurchaseBar = observer(function PurchaseBar({ purchase }: { purchase: PurchaseModel }) {
  const { app, cart } = useModels()
  const bar = useRef<HTMLDivElement>(null)
  const [isAdded, setAdded] = useState(false)
  const [isBuying, setBuying] = useState(false)
  const { product, offer, total, detail } = purchase
  useDownloads(product?.isDownloadable ?? false)

  const add = (buyNow: boolean) => {
    if (purchase.missing) {
      purchase.markMissing()
      requestAnimationFrame(() => showMissing(bar.current))
    } else if (buyNow) {
      void buy()
    } else {
      setAdded(addAndTell(cart, purchase.addition))
    }
  }

  /** Adds to the cart and opens it. Until the cart closes, another tap adds nothing. */
  const buy = async () => {
    if (isBuying) return
    const refusal = cart.addProductToCart(purchase.addition)
    if (refusal) return showFlash(refusal, { kind: 'error', ofPage: true })
    setBuying(true)
    const closed = openCart()
    // At the foot of the cart: at the top it would cover the product's line.
    showSnackBar(S.addToCartSuccessfully, { title: product?.name, ofPage: true })
    await closed
    setBuying(false)
  }

  const addParts = () => {
    const refusals = purchase.group.additions.flatMap((addition) => {
      const refusal = cart.addProductToCart(addition)
      return refusal ? `${addition.product.name}: ${refusal}` : []
    })
    if (refusals.length > 0) return showFlash(refusals.join('\n'), { kind: 'error', ofPage: true })
    showFlash(S.addToCartSuccessfully, { title: product?.name })
  }

  const open = (address: string | undefined) =>
    address ? void openWebPage(address, product?.name) : showSnackBar(S.notFound, { ofPage: true })

  // The variations didn't load, and without them nothing can be bought.
  if (offer === 'loading' && detail.message) {
    return (
      <div className={styles.bar}>
        <p className={styles.failure}>{detail.message}</p>
        <RefreshButton look="primary" onRetry={retryAll} />
      </div>
    )
  }

  // Its price would push the buttons aside, under the finger of whoever presses one.
  if (!product) return <Skeleton height={48} radius="var(--radius-full)" />

  return (
    <div ref={bar} className={styles.bar}>
      {total > 0 && !withoutTotal.has(offer) && (
        <output className={styles.total} aria-label={S.total}>
          {app.priceText(total)}
        </output>
      )}
      <div className={styles.ways}>
        {(offer === 'buy' || offer === 'loading') && (
          <>
            <Button
              look="soft"
              aria-label={S.addToCart}
              disabled={offer === 'loading'}
              onClick={() => add(false)}
              onAnimationEnd={() => setAdded(false)}
            >
              {isAdded ? <Added words={S.addToCart} /> : S.addToCart}
            </Button>
            <Button disabled={offer === 'loading'} onClick={() => add(true)}>
              {S.buyNow}
            </Button>
          </>
        )}
        {offer === 'parts' && (
          <Button disabled={total === 0} onClick={addParts}>
            {S.addToCart}
          </Button>
        )}
        {(offer === 'booking' || offer === 'website') && (
          <Button icon="external_link" onClick={() => open(product.permalink)}>
            {offer === 'booking' ? S.bookingNow : S.buyOnWebsite}
          </Button>
        )}
        {offer === 'external' && (
          <Button icon="external_link" onClick={() => open(product.affiliateUrl)}>
            {S.buyNow}
          </Button>
        )}
        {offer === 'download' && <DownloadButton files={purchase.downloads ?? []} />}
        {offer === 'outOfStock' && <Refusal>{S.outOfStock}</Refusal>}
        {offer === 'unavailable' && <Refusal>{S.unavailable}</Refusal>}
      </div>
    </div>
  )
})

/** A check mark that is as wide as the words it replaces, so that the button doesn't change its size. */
function Added({ words }: { words: string }) {
  return (
    <span className={styles.added} data-words={words}>
      <Icon name="check" />
    </span>
  )
}

function Refusal({ children }: { children: string }) {
  return (
    <Button disabled look="soft" className={styles.refusal}>
      {children}
    </Button>
  )
}

function showMissing(bar: HTMLElement | null) {
  const missing = bar?.closest('section')?.querySelector('[data-missing]')
  missing?.querySelector<HTMLElement>('summary, input, button')?.focus({ preventScroll: true })
  missing?.scrollIntoView({ block: 'center', behavior: prefersStillness() ? 'instant' : 'smooth' })
}
