import type { ComponentType } from 'react'
import type { Blog } from '@/entities/Blog'
import type { BlogNews } from '@/entities/BlogNews'
import { articleLayout } from './articleLayout'
import { BlogDetail } from './BlogDetail'
import { FullImageType } from './FullImageType'
import { HalfImageType } from './HalfImageType'
import { OneQuarterImageType } from './OneQuarterImageType'

export interface ArticleProps {
  post: Blog | BlogNews
  /** The name of the picture that moves here from the list. */
  picture?: string | undefined
}

const layouts: Record<ReturnType<typeof articleLayout>, ComponentType<ArticleProps>> = {
  halfSizeImageType: HalfImageType,
  fullSizeImageType: FullImageType,
  oneQuarterImageType: OneQuarterImageType,
  plain: BlogDetail,
}

/** A post to be read, on a page of its own. */
export function Article(props: ArticleProps) {
  const Layout = layouts[articleLayout(props.post)]
  return <Layout {...props} />
}
