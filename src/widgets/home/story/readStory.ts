import {
  flag,
  filledText,
  isRecord,
  list,
  number,
  oneOf,
  record,
  text,
  type JsonRecord,
} from '@/common/tools/read'
import { S } from '@/messages/S'
import { readTarget, type Target } from '../readTarget'

/** The four sides of a box, for CSS. */
type Sides = string

export interface StoryContent {
  readonly title: string
  readonly target?: Target
  /** Empty for the usual one. */
  readonly font: string
  readonly fontSize: number
  readonly fontStyle?: 'italic' | 'bold' | 'underline' | 'line'
  readonly align: 'center' | 'left' | 'right' | 'justify' | 'start'
  readonly padding?: Sides
  readonly margin?: Sides
  /** Around all of it, in parts of the page's width. */
  readonly paddingContent?: Sides
}

export interface Story {
  readonly image?: string
  readonly contents: readonly StoryContent[]
}

export interface StoryConfig {
  readonly name: string
  /** How many cards fit beside each other. */
  readonly countColumn: number
  /** The whole pages are swiped sideways, not up and down. */
  readonly isHorizontal: boolean
  readonly radius: number
  readonly stories: readonly Story[]
}

/** For a tab, which shows even if it has no stories. Those that are switched off are none. */
export function readStoryTab(entry: JsonRecord): StoryConfig {
  const isActive = flag(entry.active)
  return {
    name: text(entry.name) ?? S.stories,
    countColumn: Math.max(1, Math.round(number(entry.countColumn) ?? 4)),
    isHorizontal: flag(entry.isHorizontal) ?? true,
    radius: number(entry.radius) ?? 10,
    stories: isActive ? list(entry.data).filter(isRecord).map(readPage) : [],
  }
}

export function readStory(entry: JsonRecord): StoryConfig | undefined {
  const config = readStoryTab(entry)
  return config.stories.length > 0 ? config : undefined
}

function readPage({ urlImage, contents }: JsonRecord): Story {
  return { image: filledText(urlImage), contents: list(contents).filter(isRecord).map(readContent) }
}

function readContent({ title, link, typography, spacing, paddingContent }: JsonRecord): StoryContent {
  const { font, fontSize, fontStyle, align, transform } = record(typography)
  const { padding, margin } = record(spacing)
  return {
    title: transformCase(text(title) ?? '', transform),
    target: readLink(record(link)),
    font: filledText(font) ?? '',
    fontSize: number(fontSize) ?? 15,
    fontStyle: oneOf(fontStyle, ['italic', 'bold', 'underline', 'line']),
    align: oneOf(align, ['center', 'left', 'right', 'justify']) ?? 'start',
    padding: readSides(padding, 'px'),
    margin: readSides(margin, 'px'),
    paddingContent: readSides(paddingContent, 'cqw', 100),
  }
}

/** The type of a link is the key that names its target elsewhere in the layout document. */
function readLink({ type, value, tag }: JsonRecord): Target | undefined {
  const kind = filledText(type)
  if (!kind || !filledText(value)) return undefined
  return readTarget(kind === 'category' ? { category: value, tag: number(tag) } : { [kind]: value })
}

function readSides(from: unknown, unit: string, factor = 1): Sides | undefined {
  if (!isRecord(from)) return undefined
  const side = (name: string) => `${(number(from[name]) ?? 0) * factor}${unit}`
  return ['top', 'right', 'bottom', 'left'].map(side).join(' ')
}

export function transformCase(title: string, transform: unknown): string {
  if (transform === 'lower') return title.toLowerCase()
  if (transform === 'full') return title.toUpperCase()
  if (transform !== 'uper') return title
  const words = title.toLowerCase().split(' ')
  return words.map((word) => word.slice(0, 1).toUpperCase() + word.slice(1)).join(' ')
}
