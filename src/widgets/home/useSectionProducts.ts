import { createContext, useContext, useEffect } from 'react'
import type { Product } from '@/entities/Product'
import type { ProductSection } from '@/entities/ProductSection'
import type { HomeProducts } from '@/models/HomeProducts'
import type { Loaded } from '@/models/tools/Loaded'

export const HomeProductsContext = createContext<HomeProducts | undefined>(undefined)

/** The products of a section. They start to load when the section is first rendered, if not before. */
export function useSectionProducts(section: ProductSection, cached?: Product[]): Loaded<Product[]> {
  const home = useContext(HomeProductsContext)
  if (!home) throw new Error('A section with products needs a HomeProductsContext above it')
  useEffect(() => void home.load(section), [home, section])
  return home.of(section, cached)
}
