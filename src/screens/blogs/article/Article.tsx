import { useState, type ComponentType } from 'react'
import { pictureRatio } from '@/common/tools/pictureSizes'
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

export interface ArticleLayoutProps extends ArticleProps {
  /** Height over width of the place for the picture. */
  ratio: number
}

const layouts: Record<ReturnType<typeof articleLayout>, ComponentType<ArticleLayoutProps>> = {
  halfSizeImageType: HalfImageType,
  fullSizeImageType: FullImageType,
  oneQuarterImageType: OneQuarterImageType,
  plain: BlogDetail,
}

/** A post to be read, on a page of its own. */
export function Article(props: ArticleProps) {
  const Layout = layouts[articleLayout(props.post)]
  // A form that is only known once the picture is there would move the words.
  const [ratio] = useState(() => pictureRatio(props.post.imageFeature) ?? 0.6)
  return <Layout {...props} ratio={ratio} />
}
