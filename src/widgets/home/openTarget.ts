/*
 * Carries out a target that `readTarget` has already worked out. Its parts run in a fixed order:
 * link, page, list.
 */
import {
  MainTabControlDelegate,
  openPost,
  openProduct,
  openScreen,
  openSection,
  openStore,
  type Navigator,
} from '@/routes'
import { launch } from '@/kit/launch'
import { openWebPage } from '@/widgets/webPage/openWebPage'
import type { PageKind, Target } from './readTarget'

const asDialog = { style: 'dialog' } as const

/**
 * The record has to cover every `PageKind`, so a new kind doesn't compile until it has an entry
 * here. Tabs and web addresses ignore the navigator.
 */
const openPage: Record<PageKind, (value: string, navigator: Navigator) => unknown> = {
  product: (id, navigator) => openProduct({ id }, { navigator, ...asDialog }),
  tab: (layout) => MainTabControlDelegate.changeTab(layout),
  screen: openScreen,
  blog: (id, navigator) => openPost({ id }, { navigator, ...asDialog }),
  blog_category: (category, navigator) => void navigator.pushNamed('/blogs', { category }, asDialog),
  coupon: (code, navigator) => void navigator.pushNamed('/coupons', { code }, asDialog),
  vendor: (id, navigator) => openStore({ id }, { navigator }),
  url: (address) => openWebPage(address),
}

/** Opens the target of a tapped item. `navigator` is the one of the page that shows the item (`useNavigator`). */
export async function openTarget({ link, page, list }: Target, navigator: Navigator): Promise<void> {
  // The parts don't exclude each other: a link and a page are both opened, one after the other. If
  // `launch` rejects, nothing after it runs.
  if (link) await launch(link)
  if (page) await openPage[page.kind](page.value, navigator)
  if (list) openSection(list.section, { products: list.products })
}
