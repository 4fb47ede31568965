import { flag, isRecord, type JsonRecord, list, record, text, texts } from '@/common/tools/read'

/** A section of the home page or a tab. `layout` names its kind; each kind reads keys of its own. */
export type LayoutEntry = JsonRecord

export interface Drawer {
  /** A new one builds the drawer afresh. */
  key?: string
  logo?: string
  /** The entries that show, by their kind. */
  items: readonly string[]
}

/**
 * The document that says what the app shows. It comes from outside: whoever uses an entry reads its keys with the
 * helpers of `@/common/tools/read`.
 */
export interface LayoutConfig {
  Setting: JsonRecord
  TabBar: readonly LayoutEntry[]
  HorizonLayout: readonly LayoutEntry[]
  VerticalLayout?: LayoutEntry
  VerticalLayouts: readonly LayoutEntry[]
  Drawer: Drawer
  SplashScreen?: JsonRecord
  OnBoarding?: JsonRecord
  Background?: JsonRecord
  searchSuggestion: readonly string[]
}

/** Without settings or tabs there is nothing to show: that is a failure, not an empty app. */
export function isLayout(json: unknown): json is JsonRecord & { Setting: JsonRecord } {
  return isRecord(json) && isRecord(json.Setting) && list(json.TabBar).some(isRecord)
}

export function readLayoutConfig(from: unknown): LayoutConfig {
  if (!isLayout(from)) throw new TypeError('The layout configuration lacks "Setting" or "TabBar"')
  return {
    Setting: from.Setting,
    TabBar: list(from.TabBar).filter(isRecord),
    HorizonLayout: list(from.HorizonLayout).filter(isRecord),
    VerticalLayout: entry(from.VerticalLayout),
    VerticalLayouts: list(from.VerticalLayouts).filter(isRecord),
    Drawer: isRecord(from.Drawer) ? readDrawer(from.Drawer) : builtInDrawer,
    SplashScreen: entry(from.SplashScreen),
    OnBoarding: entry(from.OnBoarding),
    Background: entry(from.Background),
    searchSuggestion: texts(from.searchSuggestion),
  }
}

function entry(value: unknown): LayoutEntry | undefined {
  return isRecord(value) ? value : undefined
}

const builtInDrawer: Drawer = {
  logo: 'assets/images/logo.png',
  items: ['home', 'categories', 'cart', 'profile', 'login', 'category'],
}

function readDrawer(from: JsonRecord): Drawer {
  const shown = list(from.items).filter((item) => flag(record(item).show) !== false)
  return { key: text(from.key), logo: text(from.logo), items: texts(shown.map((item) => record(item).type)) }
}
