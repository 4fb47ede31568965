import type { LayoutConfig, LayoutEntry } from '@/models/LayoutConfig'

/** The logo that opens the layout stands in the bar of the page, not among its sections. */
export function barEntry({ HorizonLayout: [first] }: LayoutConfig): LayoutEntry | undefined {
  return first?.layout === 'logo' ? first : undefined
}

const asVertical = (entry: LayoutEntry): LayoutEntry => ({ ...entry, type: 'vertical' })

/** The sections of the home page from top to bottom; the vertical ones come last and are marked as such. */
export function homeSections(config: LayoutConfig): LayoutEntry[] {
  const { HorizonLayout, VerticalLayout, VerticalLayouts } = config
  const vertical = VerticalLayout ? [VerticalLayout, ...VerticalLayouts] : VerticalLayouts
  return [...HorizonLayout.slice(barEntry(config) ? 1 : 0), ...vertical.map(asVertical)]
}
