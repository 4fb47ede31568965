import { HexColor } from '@/common/tools/HexColor'
import { filledText, isRecord, number, record, type JsonRecord } from '@/common/tools/read'

/** Where a part stands in its block: from -1 at the left or the top to 1. */
interface Align {
  x: number
  y: number
}

export interface StaticPageProps {
  background?: string | undefined
  banner?: {
    /** Sizes are parts of the page. */
    height: number
    image?: { url: string; width: number; height: number; align: Align } | undefined
    header?: {
      text: string
      subHeader: string | undefined
      color: string | undefined
      background: string | undefined
      padding: { horizontal: number; vertical: number }
      align: Align
    }
  }
  subHeader?: string | undefined
  description?: string | undefined
}

/** Reads the page that stands in the `data` of its tab. */
export function readStaticPage({ data }: JsonRecord): StaticPageProps {
  const { background, container, subHeader, description } = record(data)
  return {
    background: HexColor(background),
    banner: isRecord(container) ? readBanner(container) : undefined,
    subHeader: filledText(subHeader),
    description: filledText(description),
  }
}

function readBanner(from: JsonRecord): StaticPageProps['banner'] {
  const image = record(from.image)
  const url = filledText(image.url)
  const header = record(from.header)
  const title = filledText(header.text)
  const padding = record(header.padding)
  return {
    height: number(from.height) ?? 1,
    image: url
      ? { url, width: number(image.width) ?? 1, height: number(image.height) ?? 1, align: readAlign(image) }
      : undefined,
    header: title
      ? {
          text: title,
          subHeader: filledText(header.subHeader),
          color: HexColor(header.color),
          background: HexColor(header.background),
          padding: { horizontal: number(padding.horizontal) ?? 0, vertical: number(padding.vertical) ?? 0 },
          align: readAlign(header),
        }
      : undefined,
  }
}

function readAlign(from: JsonRecord): Align {
  const { x, y } = record(from.align)
  return { x: number(x) ?? 1, y: number(y) ?? 1 }
}
