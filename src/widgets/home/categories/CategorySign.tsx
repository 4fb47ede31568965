import { observer } from 'mobx-react-lite'
import { useModels } from '@/models/useModels'
import { Icon } from '@/kit/Icon'
import type { Target } from '../readTarget'

interface CategorySignProps {
  item: { readonly category: string; readonly target: Target }
  size?: number
  className?: string | undefined
}

/** In place of a picture that neither the layout nor the shop has. */
export const CategorySign = observer(function CategorySign({ item, size, className }: CategorySignProps) {
  const { loaded } = useModels().category
  const mayHavePicture = item.category && !loaded.value && loaded.error === undefined
  if (mayHavePicture) return null
  const { onSale, featured } = item.target.list?.section ?? {}
  return <Icon name={onSale ? 'percent' : featured ? 'star' : 'tag'} size={size} className={className} />
})
