import { when } from 'mobx'
import { createContext, useContext, useEffect } from 'react'
import { DAY, MINUTE } from '@/common/tools/milliseconds'
import { whenSeen } from '@/common/tools/onReturn'
import type { Product } from '@/entities/Product'
import type { ProductSection } from '@/entities/ProductSection'
import type { HomeProducts } from '@/models/HomeProducts'
import type { Loaded } from '@/models/tools/Loaded'
import { NearestPageShown } from '@/kit/page/PageShown'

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
  const { value } = products
  useEffect(() => {
    const left = timeToNextEnd(value)
    const renew = () => void whenSeen().then(() => home.renew(section))
    // By then the shop has the usual price again. Not all phones may ask for it in the same second.
    const timer = left === undefined ? undefined : setTimeout(renew, left + 1000 + Math.random() * MINUTE)
    return () => clearTimeout(timer)
  }, [home, section, value])
  return products
}

/** Milliseconds until the first of their sales ends, if that is today. */
function timeToNextEnd(products: readonly Product[] = []): number | undefined {
  const times = products.map(({ dateOnSaleTo }) => (dateOnSaleTo?.getTime() ?? 0) - Date.now())
  const next = Math.min(...times.filter((time) => time > 0))
  return next < DAY ? next : undefined
}
