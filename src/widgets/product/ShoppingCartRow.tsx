import { observer } from 'mobx-react-lite'
import { Fragment } from 'react'
import { productDetailSettings } from '@/common/config'
import { S } from '@/messages/S'
import { extraNow, hasGoneExtra, isSoldOut, type CartLine } from '@/entities/CartLine'
import { shownLineTotal } from '@/models/cart/totals'
import { useModels } from '@/models/useModels'
import { classes } from '@/kit/classes'
import { QuantityStepper } from '@/kit/form/QuantityStepper'
import { IconButton } from '@/kit/IconButton'
import { Price } from '@/kit/Price'
import { Tag } from '@/kit/Tag'
import { ChosenOptions } from './ChosenOptions'
import { ProductPicture } from './ProductPicture'
import styles from './ShoppingCartRow.module.css'

interface ShoppingCartRowProps {
  line: CartLine
  /** Opens the product's page. */
  onOpen: () => void
  /** Has to tell the shopper itself when the shop doesn't have so many. */
  onChangeQuantity: (quantity: number) => void
  /** Without it there is no button to remove the line. */
  onRemove?: () => void
}

/** A line of the cart, with the price of one piece and of all. */
export const ShoppingCartRow = observer(function ShoppingCartRow({
  line,
  onOpen,
  onChangeQuantity,
  onRemove,
}: ShoppingCartRowProps) {
  const { app } = useModels()
  const { product, variation, addons, quantity } = line
  const imageFeature = variation?.imageFeature ?? product.imageFeature
  const total = shownLineTotal(line)
  return (
    <article className={classes(styles.row, isSoldOut(line) && styles.soldOut)}>
      <ProductPicture
        product={{ ...product, imageFeature }}
        ratio={1.2}
        size="small"
        className={styles.picture}
      />
      <div className={styles.texts}>
        <h2 className={styles.title}>
          {/* The tap area covers the whole row, below its other buttons. */}
          <button type="button" className={styles.open} onClick={onOpen}>
            <span className={styles.name}>{product.name}</span>
          </button>
        </h2>
        <ChosenOptions line={line} />
        {addons.length > 0 && (
          <p className={styles.addons}>
            {addons.map((option, i) => (
              <Fragment key={`${option.parent}${option.label}`}>
                {i > 0 && ', '}
                {extraNow(product, option) ? option.label : <s>{option.label}</s>}
              </Fragment>
            ))}
          </p>
        )}
        <div className={styles.end}>
          <span className={styles.prices}>
            <Price price={app.priceText(total / quantity)} />
            {quantity > 1 && (
              <span className={styles.sum}>
                × {quantity} = <bdi>{app.priceText(total)}</bdi>
              </span>
            )}
          </span>
          {isSoldOut(line) ? (
            <Tag tone="error">{S.outOfStock}</Tag>
          ) : hasGoneExtra(line) ? (
            <Tag tone="error">{S.unavailable}</Tag>
          ) : productDetailSettings.showStockQuantity === false ? (
            quantity === 1 && <span className={styles.count}>× 1</span>
          ) : (
            <QuantityStepper size="s" label={product.name} value={quantity} onChange={onChangeQuantity} />
          )}
        </div>
      </div>
      {onRemove && (
        <IconButton
          icon="trash_2"
          size={18}
          label={`${S.remove}: ${product.name}`}
          className={styles.remove}
          onClick={onRemove}
        />
      )}
    </article>
  )
})
