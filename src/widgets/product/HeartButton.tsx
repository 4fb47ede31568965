import { observer } from 'mobx-react-lite'
import { S } from '@/generated/S'
import type { Product } from '@/models/entities/Product'
import { useModels } from '@/models/useModels'
import { IconButton } from '@/widgets/common/IconButton'

interface HeartButtonProps {
  product: Product
  size?: number
  className?: string | undefined
}

/** Puts a product on the wishlist, or takes it off again. */
export const HeartButton = observer(function HeartButton({
  product,
  size = 18,
  className,
}: HeartButtonProps) {
  const { wishList } = useModels()
  const isWished = wishList.has(product)
  return (
    <IconButton
      icon="heart"
      label={S.saveToWishList}
      look="floating"
      size={size}
      filled={isWished}
      aria-pressed={isWished}
      className={className}
      onClick={() => (isWished ? wishList.removeToWishlist(product) : wishList.addToWishlist(product))}
    />
  )
})
