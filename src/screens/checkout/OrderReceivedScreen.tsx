import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { confirmedOrder } from '@/common/confirmedOrder'
import { startHold } from '@/common/holdReload'
import { platform } from '@/common/platform'
import { isBigScreen } from '@/common/tools/screen'
import { S } from '@/messages/S'
import { Order } from '@/entities/Order'
import { Services } from '@/services/Services'
import { useLoaded } from '@/models/tools/useLoaded'
import { useModels } from '@/models/useModels'
import { useSignOut } from '@/models/useSignOut'
import { showHome, useClosePage, VendeloNavigate, type Routes } from '@/routes'
import { Button } from '@/kit/Button'
import { ExpansionInfo } from '@/kit/ExpansionInfo'
import { HtmlContent } from '@/kit/html/HtmlContent'
import { AppBar } from '@/kit/page/AppBar'
import { Page } from '@/kit/page/Page'
import { PageHeading } from '@/kit/page/PageHeading'
import { usePageShown } from '@/kit/page/PageShown'
import { Picture } from '@/kit/Picture'
import { OwnPage } from '@/widgets/OwnPage'
import { DownloadButton } from '@/widgets/product/DownloadButton'
import styles from './OrderReceivedScreen.module.css'

/** What is less comes from binary fractions. */
const SMALLEST_AMOUNT = 0.001

/** Confirms an order, also after a reload: where to transfer the money stands nowhere else. */
export default observer(function OrderReceivedScreen({ order: given }: Routes['/order-received']) {
  const { user } = useModels()
  const [order] = useState(() => given ?? readConfirmed())
  const customer = order?.customer
  const owner = user.owner?.id
  const isShown = usePageShown()
  useEffect(() => {
    if (order && (customer === undefined || customer === owner)) {
      // A phone has no address to tell whether it showed last: the next order could be on its way above it.
      if (isShown || !platform.isDevice) confirmedOrder.keep(order.toOrderJson())
      else confirmedOrder.forget()
    }
    // Whoever signs out, perhaps in another window, takes it along. Until the device has told who is here, it stays.
    else if (isShown && (given || !confirmedOrder.read())) showHome()
  }, [order, given, customer, owner, isShown])
  useEffect(() => confirmedOrder.forget, [])
  // A guest's as well: the device forgets their orders then.
  useSignOut(useClosePage())
  if (!order) return null
  if (customer === undefined) return <Confirmation order={order} />
  // Once the shop has ended the sign-in, somebody else may sit here.
  return (
    <OwnPage title={S.orderDetail}>{({ id }) => id === customer && <Confirmation order={order} />}</OwnPage>
  )
})

/** What the page showed before it was loaded again. */
function readConfirmed(): Order | undefined {
  const kept = confirmedOrder.read()
  return kept ? Order.fromLocalJson(kept) : undefined
}

interface Confirmed {
  order: Order
}

/** Of an order that was paid on the shop's website often only the number is known. */
const Confirmation = observer(function Confirmation({ order }: Confirmed) {
  const { app, user } = useModels()
  const isShown = usePageShown()
  // Whoever reads it isn't interrupted.
  useEffect(() => (isShown ? startHold() : undefined), [isShown])
  const pictures = new Set(order.lineItems.flatMap(({ featuredImage }) => featuredImage ?? []))
  const isWide = isBigScreen()
  const actions = (
    <div className={styles.actions}>
      {user.loggedIn && (
        <Button size="l" wide onClick={() => void VendeloNavigate.pushNamed('/orders')}>
          {S.showAllMyOrdered}
        </Button>
      )}
      <Button size="l" wide look="soft" onClick={showHome}>
        {S.backToShop}
      </Button>
    </div>
  )
  return (
    <Page narrow bar={<AppBar backIcon="x" onBack={showHome} />} footer={isWide ? undefined : actions}>
      <div className={styles.content}>
        <Tick />
        <PageHeading className={styles.title}>{S.itsOrdered}</PageHeading>
        {order.number !== '0' && (
          <p className={styles.number}>
            {S.orderNo} <bdi>{order.number}</bdi>
          </p>
        )}
        {pictures.size > 0 && (
          <div className={styles.order}>
            <div className={styles.pictures}>
              {[...pictures].slice(0, 4).map((src) => (
                <Picture key={src} src={src} alt="" ratio={1} size="small" className={styles.picture} />
              ))}
            </div>
            {order.quantity > 1 && <span>{S.nItems(order.quantity)}</span>}
            <b className={styles.total}>{order.priceText(order.total)}</b>
          </div>
        )}
        <Rest order={order} />
        {order.page && <FromWebsite page={order.page} />}
        {!app.lacksPlugin && (
          <>
            <p className={styles.text}>{S.orderSuccessMsg1}</p>
            <div className={styles.account}>
              <ExpansionInfo title={S.orderSuccessTitle2}>{S.orderSuccessMsg2}</ExpansionInfo>
            </div>
          </>
        )}
        {isWide && actions}
      </div>
    </Page>
  )
})

/** The order has become cheaper while its shopper was paying. */
const Rest = observer(function Rest({ order }: Confirmed) {
  const { charged = 0, total } = order
  const rest = charged - total
  if (rest < SMALLEST_AMOUNT) return null
  return (
    <p className={styles.rest}>
      {S.youHavePaid(order.priceText(charged))} {S.restReturns(order.priceText(rest))}
    </p>
  )
})

/** Where the money for a bank transfer goes, and the files that are paid for. Most orders have neither. */
const FromWebsite = observer(function FromWebsite({ page }: { page: string }) {
  const { bankDetails, files = [] } = useLoaded(() => Services.getConfirmation(page)).value ?? {}
  return (
    <>
      {bankDetails && <HtmlContent html={bankDetails} className={styles.details} />}
      <DownloadButton files={files} className={styles.download} />
    </>
  )
})

/** Draws itself, with a small burst of joy. */
function Tick() {
  return (
    <svg className={styles.tick} viewBox="0 0 96 96" aria-hidden="true">
      {Array.from({ length: 14 }, (_, index) => (
        <circle
          key={index}
          className={styles.spark}
          cx="48"
          cy="48"
          r={3 + (index % 3) * 1.5}
          style={{ '--nth': index }}
        />
      ))}
      <circle className={styles.disc} cx="48" cy="48" r="44" />
      <path d="m30 49 13 13 24-26" />
    </svg>
  )
}
