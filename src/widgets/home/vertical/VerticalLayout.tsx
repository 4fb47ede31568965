import { EndlessProducts } from './EndlessProducts'
import { MenuLayout } from './MenuLayout'
import type { VerticalProps } from './readVertical'

/** What the home page ends with: the categories as tabs, or products for as long as one scrolls. */
export function VerticalLayout(props: VerticalProps) {
  const { layout, name } = props.section
  return layout === 'menu' ? <MenuLayout title={name} /> : <EndlessProducts {...props} />
}
