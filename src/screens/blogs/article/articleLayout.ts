import { advancedSettings, type kBlogLayout } from '@/common/config'
import { getVideoLink } from '@/common/tools/getVideoLink'
import { Blog } from '@/entities/Blog'
import type { BlogNews } from '@/entities/BlogNews'

/** How a post is laid out. Where it has neither picture nor video, only its words count. */
export function articleLayout(post: Blog | BlogNews): kBlogLayout | 'plain' {
  const { DetailedBlogLayout: wanted } = advancedSettings
  const hasVideo = getVideoLink(post.content) !== undefined
  if (!post.imageFeature && !hasVideo) return 'plain'
  if (!(post instanceof Blog)) return wanted === 'fullSizeImageType' ? wanted : 'oneQuarterImageType'
  return hasVideo ? 'oneQuarterImageType' : (wanted ?? 'plain')
}
