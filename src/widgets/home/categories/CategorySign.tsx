import { Icon } from '@/kit/Icon'
import type { Target } from '../readTarget'

interface CategorySignProps {
  target: Target
  size?: number
  className?: string | undefined
}

/** In place of a picture that neither the layout nor the shop has. */
export function CategorySign({ target, size, className }: CategorySignProps) {
  const { onSale, featured } = target.list?.section ?? {}
  return <Icon name={onSale ? 'percent' : featured ? 'star' : 'tag'} size={size} className={className} />
}
