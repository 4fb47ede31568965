import { text } from '@/common/tools/read'
import type { LayoutConfig, LayoutEntry } from '@/models/LayoutConfig'
import { readLogo, type LogoProps } from './logo/readLogo'

export interface HomeSection {
  /** Changes with the `key` of the entry: then the section starts anew. */
  readonly key: string
  /** What the table of sections knows it by. */
  readonly kind: string
  /** A header with nothing but headers above it: the background of the page shows through. */
  readonly isTop: boolean
  readonly entry: LayoutEntry
}

/** A logo that comes first in the layout document is the app bar of the home page instead of a section. */
export function readAppBar({ HorizonLayout: [first] }: LayoutConfig): LogoProps | undefined {
  return first?.layout === 'logo' ? readLogo(first) : undefined
}

/** The sections of the home page from top to bottom. Those of the vertical layouts come last. */
export function homeSections(config: LayoutConfig): HomeSection[] {
  const { HorizonLayout, VerticalLayout, VerticalLayouts } = config
  const horizontal = HorizonLayout.slice(readAppBar(config) ? 1 : 0)
  const vertical = VerticalLayout ? [VerticalLayout, ...VerticalLayouts] : VerticalLayouts
  let isTop = true
  const times = new Map<string, number>()
  return [...horizontal, ...vertical].map((entry, i) => {
    const isVertical = i >= horizontal.length || entry.type === 'vertical'
    const kind = isVertical ? 'vertical' : (text(entry.layout) ?? '')
    isTop &&= kind.startsWith('header')
    // What stands above it is no part of its key: a section that the owner adds must not begin all below it anew.
    const words = [kind, entry.key, entry.name, entry.category, entry.tag].map(text).join()
    const time = (times.get(words) ?? 0) + 1
    times.set(words, time)
    return { key: `${words} ${time}`, kind, isTop, entry }
  })
}
