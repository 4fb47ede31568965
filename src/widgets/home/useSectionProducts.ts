import { when } from 'mobx'
import { createContext, useContext, useEffect } from 'react'
import type { Product } from '@/entities/Product'
import type { ProductSection } from '@/entities/ProductSection'
import type { HomeProducts } from '@/models/HomeProducts'
import type { Loaded } from '@/models/tools/Loaded'
import { NearestPageShown } from '@/kit/page/PageShown'
import { useSaleEnd } from '@/widgets/product/useSaleEnd'

export const HomeProductsContext = createContext<HomeProducts | undefined>(undefined)

/** The products of a section. They start to load when the section first shows, if not before. */
export function useSectionProducts(section: ProductSection, cached?: Product[]): Loaded<Product[]> {
  const home = useContext(HomeProductsContext)
  if (!home) throw new Error('A section with products needs a HomeProductsContext above it')
  const page = useContext(NearestPageShown)
  useEffect(() => {
    const load = () => void home.load(section)
    return when(() => page.isShown, load)
  }, [home, section, page])
  const products = home.of(section, cached)
  useSaleEnd(products.value, () => void home.renew(section, { isFresh: true }))
  return products
}
