import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent } from 'react'
import { S } from '@/messages/S'
import type { Product } from '@/entities/Product'
import { useModels } from '@/models/useModels'
import { openProduct } from '@/routes'
import { QuantityStepper } from '@/kit/form/QuantityStepper'
import { Icon } from '@/kit/Icon'
import { LoadedView } from '@/kit/loading/LoadedView'
import { Picture } from '@/kit/Picture'
import { Price } from '@/kit/Price'
import { Skeleton } from '@/kit/Skeleton'
import { isReadyForCart } from '@/widgets/product/isReadyForCart'
import { shownPrice } from '@/widgets/product/shownPrice'
import { Availability } from './Availability'
import styles from './GroupedProduct.module.css'
import type { GroupChoice } from './purchase/GroupChoice'
import type { PurchaseBlockProps } from './PurchaseBlock'
import { ShortDescription } from './ShortDescription'

/**
 * The parts of a grouped product, each with its quantity. One button puts them all into the cart. What has choices of its own
 * opens.
 */
export const GroupedProduct = observer(function GroupedProduct({ purchase, product }: PurchaseBlockProps) {
  const { group } = purchase
  const { parts, loaded } = group
  const ids = product.groupedProducts
  // The card's product and the page's own name the same parts.
  const key = ids.join()
  const load = useEffectEvent(() => void group.load(product))
  useEffect(() => {
    if (key) load()
  }, [key])
  return (
    <div className={styles.group}>
      {parts.length > 0 && (
        <Availability stock={{ inStock: parts.some(({ inStock }) => inStock), backOrdered: false }} />
      )}
      <ShortDescription product={product} />
      <LoadedView
        of={loaded}
        placeholder={
          <ul className={styles.parts}>
            {ids.map((id) => (
              <li key={id} className={styles.part}>
                <Skeleton width={64} height={64} radius="var(--radius-m)" />
                <Skeleton lines={2} className={styles.texts} />
              </li>
            ))}
          </ul>
        }
      >
        {() => (
          <ul className={styles.parts}>
            {parts.map((part) => (
              <GroupProductRow key={part.id} part={part} group={group} />
            ))}
          </ul>
        )}
      </LoadedView>
    </div>
  )
})

const GroupProductRow = observer(function GroupProductRow({
  part,
  group,
}: {
  part: Product
  group: GroupChoice
}) {
  const { app } = useModels()
  const { price, regular } = shownPrice(part, app)
  const most = group.mostOf(part)
  const hasChoices = part.inStock && !isReadyForCart(part)
  return (
    <li className={styles.part}>
      <button type="button" className={styles.open} onClick={() => openProduct(part)}>
        <Picture
          src={part.imageFeature}
          alt=""
          size="small"
          width={64}
          height={64}
          className={styles.picture}
        />
        <span className={styles.texts}>
          <span className={styles.name}>{part.name}</span>
          <Price size="s" price={price} regular={regular} />
          {!part.inStock && <span className={styles.gone}>{S.outOfStock}</span>}
        </span>
        {hasChoices && (
          <span className={styles.choices} data-clear>
            {(part.isVariable || part.addOns.length > 0) && S.options}
            <Icon name="chevron_right" size={18} />
          </span>
        )}
      </button>
      {most > 0 && (
        <QuantityStepper
          size="s"
          label={part.name}
          value={group.quantityOf(part)}
          min={0}
          max={most}
          onChange={(quantity) => group.change(part, quantity)}
        />
      )}
    </li>
  )
})
