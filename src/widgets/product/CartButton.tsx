import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { S } from '@/messages/S'
import type { Product } from '@/entities/Product'
import { useModels } from '@/models/useModels'
import { classes } from '@/kit/classes'
import { IconButton } from '@/kit/IconButton'
import { addAndTell } from './addAndTell'
import styles from './CartButton.module.css'
import { isReadyForCart } from './isReadyForCart'

interface CartButtonProps {
  product: Product
  /** Opens the product's page. Called when the product can't be added without choosing something first. */
  onOpen: () => void
  className?: string | undefined
}

/** The button on a product card that adds one piece to the cart. */
export const CartButton = observer(function CartButton({ product, onOpen, className }: CartButtonProps) {
  const { cart } = useModels()
  const [added, setAdded] = useState(false)
  const add = () => {
    if (!isReadyForCart(product)) onOpen()
    else if (addAndTell(cart, { product })) setAdded(true)
  }
  return (
    <IconButton
      icon={added ? 'check' : 'shopping_bag'}
      label={`${S.addToCart}: ${product.name}`}
      look="floating"
      size={18}
      className={classes(added && styles.added, className)}
      onClick={add}
      onAnimationEnd={() => setAdded(false)}
    />
  )
})
