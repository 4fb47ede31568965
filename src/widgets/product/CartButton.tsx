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
  className?: string | undefined
}

/** The button on a product card that adds one piece to the cart; nothing where the product's page has to come first. */
export const CartButton = observer(function CartButton({ product, className }: CartButtonProps) {
  const { cart } = useModels()
  const [added, setAdded] = useState(false)
  if (!isReadyForCart(product)) return null
  return (
    <IconButton
      icon={added ? 'check' : 'shopping_bag'}
      label={`${S.addToCart}: ${product.name}`}
      look="floating"
      size={18}
      className={classes(added && styles.added, className)}
      onClick={() => setAdded(addAndTell(cart, { product }))}
      onAnimationEnd={() => setAdded(false)}
    />
  )
})
