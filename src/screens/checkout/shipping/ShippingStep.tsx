/*
 * Lets the shopper pick a shipping method for each parcel. Parcels come from the cart's lines and
 * methods from the loaded offers, and the two are matched by store id, so parcels can be drawn
 * before their methods are there. A pick goes through `shipping.pick` into the cart, from which
 * the selected entry is read back. A refusal takes the place of all this.
 */
import { observer } from 'mobx-react-lite'
import { isRefusal, type ShopError } from '@/common/http/ShopError'
import { S } from '@/messages/S'
import type { VendorShippingMethod } from '@/entities/VendorShippingMethod'
import { useModels } from '@/models/useModels'
import { Button } from '@/kit/Button'
import { Empty } from '@/kit/Empty'
import { RadioList } from '@/kit/form/RadioList'
import { Icon } from '@/kit/Icon'
import { LoadedView } from '@/kit/loading/LoadedView'
import { ProductPicture } from '@/widgets/product/ProductPicture'
import { useCheckout } from '../CheckoutContext'
import { ChoiceSkeletons } from '../ChoiceSkeletons'
import { useRemedy } from '../useRemedy'
import { parcelsOf } from './ShippingMethodModel'
import styles from './ShippingStep.module.css'

/** How each parcel is sent; the first way is taken until the shopper picks another. */
export const ShippingStep = observer(function ShippingStep() {
  const { quote, retry } = useCheckout()
  const { loaded } = quote.shipping.offers
  // Tested before `LoadedView`, so that a refusal shows the shop's message and a remedy rather
  // than the view's `retry`.
  if (isRefusal(loaded.error)) return <NoShipping refusal={loaded.error} />
  // `Parcels` is placeholder and content alike: while the list of offers is empty, each parcel
  // finds none and shows skeletons under its title and pictures.
  return (
    <LoadedView of={loaded} retry={retry} placeholder={<Parcels />}>
      {() => <Parcels />}
    </LoadedView>
  )
})

const Parcels = observer(function Parcels() {
  const { offers } = useCheckout().quote.shipping
  // The offers were loaded by the same `parcelsOf`, so both sides agree on the stores. Where
  // vendors don't ship by themselves, it gives a single parcel without a store.
  return parcelsOf(useModels().cart.lines).map(({ store, lines }) => {
    // Goods without a store find their offer too, since both ids are then `undefined`.
    const offer = offers.list.find((offer) => offer.store?.id === store?.id)
    return (
      <section key={store?.id ?? ''} className={styles.parcel}>
        <header className={styles.head}>
          <h2 className={styles.title}>
            {store?.name.trim() ? (
              <>
                <Icon name="shopping_bag" size={18} />
                {store.name}
              </>
            ) : (
              S.shippingMethod
            )}
          </h2>
          <div className={styles.pictures}>
            {lines.slice(0, 4).map(({ key, product }) => (
              <ProductPicture key={key} product={product} size="small" className={styles.picture} />
            ))}
          </div>
        </header>
        {offer ? <Methods offer={offer} /> : <ChoiceSkeletons />}
      </section>
    )
  })
})

const NoShipping = observer(function NoShipping({ refusal }: { refusal: ShopError }) {
  const { icon, title, label, go } = useRemedy()(refusal)
  return (
    <Empty
      isAlert
      icon={icon}
      title={title}
      text={refusal.message}
      action={
        <Button look="soft" onClick={go}>
          {label}
        </Button>
      }
    />
  )
})

const Methods = observer(function Methods({ offer }: { offer: VendorShippingMethod }) {
  const { app, cart } = useModels()
  const { shipping } = useCheckout().quote
  // `ShippingChoice` puts at most one method in each entry of the cart, which is why the first one
  // below is the chosen one.
  const chosen = cart.selectedShippingMethods.find(({ store }) => store?.id === offer.store?.id)
  // The whole offer goes to `pick` along with the id, because its store tells which parcel the
  // choice is for.
  return (
    <RadioList
      label={S.shippingMethod}
      options={offer.shippingMethods.map(({ id, title, cost }) => ({
        value: id,
        label: title,
        end: <span className={styles.cost}>{cost > 0 ? app.priceText(cost) : S.free}</span>,
      }))}
      value={chosen?.shippingMethods[0]?.id}
      onChange={(id) => shipping.pick(offer, id)}
    />
  )
})
