import { plainText } from '@/common/tools/decodeText'
import { filledText, list, record, text, type JsonRecord } from '@/common/tools/read'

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
  return (
    sizeOf(better, 'medium_large') ??
    sizeOf(embedded, 'large') ??
    filledText(embedded.source_url) ??
    filledText(better.source_url)
  )
}

function sizeOf(media: JsonRecord, size: string): string | undefined {
  return filledText(record(record(record(media.media_details).sizes)[size]).source_url)
}
