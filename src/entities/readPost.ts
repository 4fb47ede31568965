import { plainText } from '@/common/tools/decodeText'
import { learnPictureRatio, learnPictureSizes } from '@/common/tools/pictureSizes'
import { filledText, list, number, record, text, type JsonRecord } from '@/common/tools/read'

/** What both kinds of blog records read of a WordPress post in the same way. */
export function readPost(from: JsonRecord): {
  id: string
  title: string
  excerpt: string
  content: string
  imageFeature?: string
} {
  return {
    id: text(from.id) ?? '',
    title: plainText(text(record(from.title).rendered) ?? ''),
    excerpt: plainText(text(record(from.excerpt).rendered) ?? ''),
    content: text(record(from.content).rendered) ?? '',
    imageFeature: readPicture(from),
  }
}

/** The size that a phone needs; small pictures exist in their original size only. */
function readPicture(from: JsonRecord): string | undefined {
  const better = record(from.better_featured_image)
  const embedded = record(list(record(from._embedded)['wp:featuredmedia'])[0])
  const src =
    sizeOf(better, 'medium_large') ??
    sizeOf(embedded, 'large') ??
    filledText(embedded.source_url) ??
    filledText(better.source_url)
  learnPictureSizes({ src, srcset: copiesOf(embedded) || copiesOf(better) })
  learnPictureRatio(src, shapeOf(embedded) || shapeOf(better))
  return src
}

/** The sizes up to `large`, as `srcset` names them. WordPress also keeps some that it has cropped. */
function copiesOf(media: JsonRecord): string {
  const shape = shapeOf(media)
  const copies = Object.values(record(record(media.media_details).sizes)).flatMap((size) => {
    const { source_url: address, width, height } = record(size)
    const isWhole = Math.abs(Number(width) * shape - Number(height)) <= 1
    return isWhole && Number(width) <= 1024 ? `${text(address)} ${text(width)}w` : []
  })
  return copies.join(', ')
}

/** Height over width; not a number where WordPress doesn't tell. */
function shapeOf(media: JsonRecord): number {
  const { width, height } = record(media.media_details)
  return (number(height) ?? 0) / (number(width) ?? 0)
}

function sizeOf(media: JsonRecord, size: string): string | undefined {
  return filledText(record(record(record(media.media_details).sizes)[size]).source_url)
}
