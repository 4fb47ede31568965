import type { Product } from '@/entities/Product'
import { useModels } from '@/models/useModels'
import { useNewLanguage } from '@/models/useNewLanguage'
import { useAfterFirstLayout } from '@/routes'
import { useRenewal } from '@/kit/page/useRenewal'

interface Kept {
  readonly products: readonly Product[]
  renewOld(lang: string): Promise<void>
}

/** The products of a list on the device, such as the wishes, as they are by now. */
export function useStoredProducts(kept: Kept): readonly Product[] {
  const { app } = useModels()
  const renew = () => void kept.renewOld(app.langCode)
  useAfterFirstLayout(renew)
  useRenewal(renew)
  useNewLanguage(renew)
  return kept.products
}
