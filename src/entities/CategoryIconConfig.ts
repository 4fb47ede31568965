import { HexColor } from '@/common/tools/HexColor'
import { filledText, list, record, text } from '@/common/tools/read'

/** One icon of the home screen's row of categories. */
export class CategoryIconConfig {
  /** The category it opens. */
  readonly id: string = ''
  readonly name: string = ''
  readonly image?: string
  readonly colors: readonly string[] = []
  readonly backgroundColor?: string

  constructor(fields: Partial<CategoryIconConfig> = {}) {
    Object.assign(this, fields)
  }

  static fromJson(json: unknown): CategoryIconConfig {
    const from = record(json)
    return new CategoryIconConfig({
      id: text(from.category) ?? '',
      name: text(from.name) ?? '',
      image: filledText(from.image),
      colors: list(from.colors).flatMap((color) => HexColor(color) ?? []),
      backgroundColor: HexColor(from.backgroundColor),
    })
  }

  get alphaColors(): string[] {
    return this.colors.map(faint)
  }

  /** The CSS background behind the icon: one faint colour, or a gradient through several. */
  get background(): string | undefined {
    if (this.backgroundColor) return faint(this.backgroundColor)
    const [first, ...more] = this.alphaColors
    return more.length > 0 ? `linear-gradient(to right, ${first}, ${more.join(', ')})` : first
  }
}

function faint(color: string): string {
  return `${color.slice(0, 7)}1e`
}
