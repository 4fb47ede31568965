import { observer } from 'mobx-react-lite'
import { share } from '@/common/tools/share'
import { S } from '@/messages/S'
import type { Product } from '@/entities/Product'
import { useModels } from '@/models/useModels'
import { Button } from '@/kit/Button'
import { ListRow } from '@/kit/list/ListRow'
import { showSnackBar } from '@/kit/notices/showSnackBar'
import { Sheet } from '@/kit/overlays/Sheet'
import { openCart } from './openCart'

interface ProductMenuProps {
  product: Product
  open: boolean
  onClose: () => void
  onShowGallery: () => void
}

/** The menu behind the three dots of the product page. */
export const ProductMenu = observer(function ProductMenu({
  product,
  open,
  onClose,
  onShowGallery,
}: ProductMenuProps) {
  const { wishList } = useModels()
  const { images, permalink } = product
  const row = (act: () => void) => () => {
    onClose()
    act()
  }
  return (
    <Sheet
      label={product.name}
      open={open}
      onClose={onClose}
      footer={
        <Button look="soft" wide onClick={onClose}>
          {S.cancel}
        </Button>
      }
    >
      <ListRow icon="shopping_bag" title={S.myCart} onClick={row(() => void openCart())} />
      {images.length > 0 && <ListRow icon="image" title={S.showGallery} onClick={row(onShowGallery)} />}
      <ListRow
        icon="heart"
        title={S.saveToWishList}
        selected={wishList.has(product)}
        onClick={row(() => wishList.addToWishlist(product))}
      />
      {permalink && <ListRow icon="share_2" title={S.share} onClick={row(() => void shareLink(permalink))} />}
    </Sheet>
  )
})

async function shareLink(link: string): Promise<void> {
  if (!(await share(link))) showSnackBar(link)
}
