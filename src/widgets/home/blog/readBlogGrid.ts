import { text, type JsonRecord } from '@/common/tools/read'

export interface BlogGridProps {
  readonly title?: string
}

export function readBlogGrid({ name }: JsonRecord): BlogGridProps {
  return { title: text(name) }
}
