import { observer } from 'mobx-react-lite'
import { useMemo, type ReactNode } from 'react'
import { filledText, text } from '@/common/tools/read'
import { Product } from '@/entities/Product'
import { useModels } from '@/models/useModels'
import { Picture } from '@/kit/Picture'
import type { SectionProps } from '../DynamicLayout'
import { HeaderView } from '../header/HeaderView'
import { useSectionProducts } from '../HomeProducts'
import { SectionFailure } from '../SectionFailure'
import { seeAll } from '../seeAll'
import styles from './ProductListLayout.module.css'
import { ProductListTitle } from './ProductListTitle'
import { ProductRow } from './ProductRow'
import { ProductStaggered } from './ProductStaggered'
import { countsDown, saleTimeLeft } from './saleTimeLeft'

/** A shorter list of products seen isn't worth a section. */
const fewestRecent = 3
const placeholders = Array.from({ length: 6 }, (_, i) => Product.empty(String(i)))

/** A titled list of products, in one of eight layouts. */
export function ProductListLayout({ config }: SectionProps) {
  return config.layout === 'recentView' ? (
    <RecentProducts config={config} />
  ) : (
    <ShopProducts config={config} />
  )
}

const RecentProducts = observer(function RecentProducts({ config }: SectionProps) {
  const { products } = useModels().recent
  if (products.length < fewestRecent) return null
  return (
    <Section config={config}>
      <Products config={config} products={products} />
    </Section>
  )
})

const ShopProducts = observer(function ShopProducts({ config }: SectionProps) {
  const { category } = useModels()
  const { value: products, error } = useSectionProducts(config)
  const timeLeft = useMemo(() => products && saleTimeLeft(products), [products])
  if (products?.length === 0) return null
  const list = <Products config={config} products={products ?? placeholders} />
  return (
    <Section
      config={config}
      showCountdown={countsDown(config) && timeLeft !== 0}
      countdownDuration={timeLeft}
      onSeeAll={() => seeAll(config, category, products)}
    >
      {error === undefined ? list : <SectionFailure>{list}</SectionFailure>}
    </Section>
  )
})

interface TitledProps extends SectionProps {
  showCountdown?: boolean
  countdownDuration?: number | undefined
  onSeeAll?: () => void
  children: ReactNode
}

function Section({ config, children, ...header }: TitledProps) {
  const image = filledText(config.image)
  return (
    <div className={styles.section}>
      {image && <Picture src={image} alt="" ratio={0.5} className={styles.image} />}
      <HeaderView headerText={text(config.name)} {...header} />
      {children}
    </div>
  )
}

function Products({ config, products }: SectionProps & { products: readonly Product[] }) {
  switch (config.layout) {
    case 'staggered':
      return <ProductStaggered products={products} />
    case 'listTile':
      return <ProductListTitle products={products} />
    default:
      return <ProductRow config={config} products={products} />
  }
}
