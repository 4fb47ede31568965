import { productDetailLayouts, productListLayouts } from '@/common/config'
import { printMistake } from '@/common/log'
import { HexColor } from '@/common/tools/HexColor'
import { flag, isRecord, type JsonRecord, list, number, record, text, texts } from '@/common/tools/read'

/**
 * A part of the layout document as it came: a section, a tab, the splash screen … A reader beside the view that shows
 * it turns it into typed props (`entryView`).
 */
export type LayoutEntry = JsonRecord

/** Settings of the whole app. Colours are CSS colours; without one the theme's own is used. */
interface LayoutSetting {
  readonly MainColor?: string
  /** The app bar of the home page stays while the page scrolls. */
  readonly StickyHeader: boolean
  readonly ProductListLayout?: string
  /** How the page of a product is arranged. */
  readonly ProductDetail?: string
  /** Height of a product's picture by its width. */
  readonly ratioProductImage?: number
  /** The background of the tab bar. */
  readonly ColorTabbar?: string
  readonly TabBarIconColor?: string
  readonly ActiveTabBarIconColor?: string
}

interface LayoutTab {
  /** The kind of the tab. */
  readonly layout: string
  readonly label?: string
  /** The name of an icon, or the address of a picture. */
  readonly icon: string
  /** Holds the settings of the tab's screen. */
  readonly entry: LayoutEntry
}

interface Drawer {
  /** When it changes, the drawer is built anew. */
  readonly key?: string
  /** The address of a picture; empty for the shop's usual logo. */
  readonly logo?: string
  /** The kinds of the visible entries. */
  readonly items: readonly string[]
}

/** The layout document: it says what the app shows. */
export interface LayoutConfig {
  readonly Setting: LayoutSetting
  readonly TabBar: readonly LayoutTab[]
  readonly HorizonLayout: readonly LayoutEntry[]
  readonly VerticalLayout?: LayoutEntry
  readonly VerticalLayouts: readonly LayoutEntry[]
  readonly Drawer: Drawer
  readonly SplashScreen?: LayoutEntry
  readonly OnBoarding?: LayoutEntry
  readonly Background?: LayoutEntry
  readonly searchSuggestion: readonly string[]
}

/** Without settings or tabs there is nothing to show: that is a failure, not an empty app. */
export function isLayout(json: unknown): json is JsonRecord & { Setting: JsonRecord } {
  return isRecord(json) && isRecord(json.Setting) && list(json.TabBar).some(isRecord)
}

/** A document that hasn't changed is the same object each time. */
const known = new WeakMap<object, LayoutConfig>()

export function readLayoutConfig(from: unknown): LayoutConfig {
  if (!isLayout(from)) throw new TypeError('The layout configuration lacks "Setting" or "TabBar"')
  const config = known.get(from) ?? read(from)
  known.set(from, config)
  return config
}

function read(from: JsonRecord & { Setting: JsonRecord }): LayoutConfig {
  return {
    Setting: readSetting(from.Setting),
    TabBar: list(from.TabBar).filter(isRecord).map(readTab),
    HorizonLayout: list(from.HorizonLayout).filter(isRecord),
    VerticalLayout: entry(from.VerticalLayout),
    VerticalLayouts: list(from.VerticalLayouts).filter(isRecord),
    Drawer: isRecord(from.Drawer) ? readDrawer(from.Drawer) : builtInDrawer,
    SplashScreen: entry(from.SplashScreen),
    OnBoarding: entry(from.OnBoarding),
    Background: entry(from.Background),
    searchSuggestion: [...new Set(texts(from.searchSuggestion).filter((words) => words.trim()))],
  }
}

function entry(value: unknown): LayoutEntry | undefined {
  return isRecord(value) ? value : undefined
}

const listLayouts = [...productListLayouts.map(({ layout }) => layout), 'pinterest']

function readSetting(from: JsonRecord): LayoutSetting {
  const color = (key: string) => {
    const read = HexColor(from[key])
    if (from[key] && !read)
      printMistake(`[layout] "${key}" must be six hex digits, such as #0E7C7B: ${text(from[key])}`)
    return read
  }
  const choice = (key: string, names: readonly string[]) => {
    const name = text(from[key])
    if (name && !names.includes(name))
      printMistake(`[layout] "${key}" must be one of ${names.join(', ')}: ${name}`)
    return name
  }
  return {
    MainColor: color('MainColor'),
    StickyHeader: flag(from.StickyHeader) ?? false,
    ProductListLayout: choice('ProductListLayout', listLayouts),
    ProductDetail: choice('ProductDetail', productDetailLayouts),
    ratioProductImage: number(from.ratioProductImage),
    ColorTabbar: color('ColorTabbar'),
    TabBarIconColor: color('TabBarIconColor'),
    ActiveTabBarIconColor: color('ActiveTabBarIconColor'),
  }
}

function readTab(entry: JsonRecord): LayoutTab {
  return {
    layout: text(entry.layout) ?? '',
    label: text(entry.label),
    icon: text(entry.icon) ?? '',
    entry,
  }
}

const builtInDrawer: Drawer = {
  logo: '',
  items: ['home', 'categories', 'cart', 'profile', 'login', 'category'],
}

function readDrawer(from: JsonRecord): Drawer {
  const shown = list(from.items).filter((item) => flag(record(item).show) !== false)
  return { key: text(from.key), logo: text(from.logo), items: texts(shown.map((item) => record(item).type)) }
}
