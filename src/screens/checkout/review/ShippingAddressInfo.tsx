/*
 * Shows the cart's address with a button that leads back to the address step. The address itself
 * comes from the cart, while the name of its state is looked up through the checkout's form.
 */
import { observer } from 'mobx-react-lite'
import { S } from '@/messages/S'
import { useModels } from '@/models/useModels'
import { Button } from '@/kit/Button'
import { AddressText } from '@/widgets/AddressText'
import { useCheckout } from '../CheckoutContext'
import styles from './ShippingAddressInfo.module.css'

/** Where the order goes and whom the shop reaches. */
export const ShippingAddressInfo = observer(function ShippingAddressInfo() {
  const { address } = useModels().cart
  const { form, goTo } = useCheckout()
  // Without an address the whole section goes, the button to change it included.
  if (!address) return null
  return (
    <section className={styles.address}>
      <div className={styles.head}>
        <h2>{S.shippingAddress}</h2>
        <Button look="plain" size="s" onClick={() => goTo('address')}>
          {S.change}
        </Button>
      </div>
      <AddressText address={address} state={form.stateName(address)} />
    </section>
  )
})
