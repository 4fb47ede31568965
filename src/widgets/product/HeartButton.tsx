import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { S } from '@/messages/S'
import type { Product } from '@/entities/Product'
import { useModels } from '@/models/useModels'
import { classes } from '@/kit/classes'
import { IconButton } from '@/kit/IconButton'
import styles from './HeartButton.module.css'

interface HeartButtonProps {
  product: Product
  size?: number
  className?: string | undefined
}

/** Adds a product to the wishlist, or removes it. All heart buttons of the same product change together. */
export const HeartButton = observer(function HeartButton({
  product,
  size = 18,
  className,
}: HeartButtonProps) {
  const { wishList } = useModels()
  // Only the button that was tapped is animated.
  const [beats, setBeats] = useState(false)
  const isWished = wishList.has(product)
  const toggle = () => {
    if (isWished) wishList.removeToWishlist(product)
    else wishList.addToWishlist(product)
    setBeats(!isWished)
  }
  return (
    <IconButton
      icon="heart"
      label={`${S.saveToWishList}: ${product.name}`}
      look="floating"
      size={size}
      filled={isWished}
      aria-pressed={isWished}
      className={classes(styles.heart, beats && styles.beats, className)}
      onClick={toggle}
    />
  )
})
